#pragma once
#include <memory>

struct MD2Animation { int first, last; };  // frames

// An animated model from an MD2 file. Whoever draws it chooses the shader and the matrices.
class CCMD2Model {
public:
  CCMD2Model();
  ~CCMD2Model();

  bool Load(const char* modelFile, const char* textureFile);  // after a failure there is no model
  void ReloadTexture(const char* file);
  void SetState(int animation);          // 0 to 15; begins with the next picture
  void SetAnimationSpeed(float framesPerSecond) { m_speed = framesPerSecond; }
  int GetPolygonCount() const;
  int currentFrame() const { return m_frame; }

  void Update(float seconds);
  void Render();
  void Render(int frame);
  static void CalculateNormal(float* normal, const float* a, const float* b, const float* c);

private:
  struct Model;
  void startRequested();

  std::unique_ptr<Model> m_model;
  int m_frame = 0;
  int m_current = -1, m_requested = 0;   // animations
  float m_speed = 6, m_timer = 0;        // the timer counts parts of a frame
};
