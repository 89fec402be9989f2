/*
 * Reads MD2 models, steps through their frames and draws one. Load fills a Model and keeps it only
 * if the texture loads and read accepts the file; read checks ranges and indices once, so that
 * draw can index without checks. SetState only notes a request: startRequested carries it out,
 * called by Load, by Render and by Update near the end of a round.
 */
#include "trials/MD2Model.h"
#include "ByteBuffer.h"
#include "engine/platform/Files.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include <GLES2/gl2.h>
#include <algorithm>
#include <cmath>

using engine::Ref;
using engine::Texture;

static constexpr MD2Animation kAnimations[] = {
    {0, 39}, {40, 46}, {47, 60}, {61, 66}, {67, 73}, {74, 95}, {96, 112}, {113, 122},
    {123, 135}, {136, 154}, {155, 161}, {162, 169}, {170, 177}, {178, 185}, {186, 190}, {191, 198}};

struct CCMD2Model::Model {
  Ref<Texture> texture;
  int frames = 0, vertices = 0;          // vertices of each frame
  std::vector<engine::Vec3> places;      // frame by frame
  std::vector<uint16_t> corners;         // vertices of the triangles, in drawing order
  std::vector<engine::Point> texels;     // of the same corners
  std::vector<engine::Vec3> drawn;

  bool read(const ByteBuffer& file);
  void draw(int frame);
};

CCMD2Model::CCMD2Model() = default;
CCMD2Model::~CCMD2Model() = default;

// ---- file

// Equal records, one behind the other. Where they lie and how many there are is the file's word only.
struct Records {
  int64_t start, count, size;
  bool liesIn(int64_t room) const {
    // Size is tested before it divides. Room 1000, start 900, size 12: 100 / 12 leaves space for 8
    // records.
    return start >= 0 && count >= 0 && size > 0 && start <= room && count <= (room - start) / size;
  }
  unsigned at(int64_t index) const { return unsigned(start + index * size); }
};

bool CCMD2Model::Model::read(const ByteBuffer& file) {
  if (file.size() < 68) return false;    // the header
  const auto header = [&](unsigned at) { return file.read<int32_t>(at); };
  const Records all{header(56), header(40), header(16)};  // frames: scale, shift, name, vertices
  // Vertices are counted from the start of their frame, so they are checked against the size of a
  // frame, not of the file.
  const Records inFrame{40, header(24), 4}, points{header(48), header(28), 4}, triangles{header(52), header(32), 12};
  if (!all.liesIn(file.size()) || !inFrame.liesIn(all.size) || !points.liesIn(file.size()) || !triangles.liesIn(file.size())) return false;
  frames = int(all.count);
  vertices = int(inFrame.count);

  for (int64_t i = 0; i < triangles.count; ++i)
    for (const unsigned corner : {0, 2, 1}) {  // the file winds them the other way
      // Three vertex numbers of two bytes, then three texel numbers: corner 2 has its vertex at +4
      // and its texel at +10.
      const unsigned at = triangles.at(i) + 2 * corner;
      const auto vertex = file.read<uint16_t>(at), point = file.read<uint16_t>(at + 6);
      if (vertex >= vertices || point >= points.count) return false;
      corners.push_back(vertex);
      // Texels become fractions of the texture, 64 of 256 being 0.25, so the texture must be
      // loaded before read is called.
      texels.push_back({file.read<int16_t>(points.at(point)) / texture->size().width,
                        file.read<int16_t>(points.at(point) + 2) / texture->size().height});
    }
  for (int64_t frame = 0; frame < frames; ++frame)
    for (int64_t vertex = 0; vertex < vertices; ++vertex) {
      const auto along = [&](unsigned axis) {
        const unsigned scale = all.at(frame) + 4 * axis;
        // Byte times scale plus shift, the shift lying 12 bytes behind the scale: 100 * 0.5 - 20 =
        // 30.
        return file.read<float>(scale) * float(file.read<uint8_t>(all.at(frame) + inFrame.at(vertex) + axis)) + file.read<float>(scale + 12);
      };
      places.push_back({along(0), along(1), along(2)});
    }
  return true;
}

bool CCMD2Model::Load(const char* modelFile, const char* textureFile) {
  m_model.reset();
  m_frame = 0;
  m_timer = 0;
  // Makes startRequested act even for the animation that ran before, so the frame is set anew. A
  // request made before Load survives: with 3 the model starts at frame 61.
  m_current = -1;
  std::string bytes;
  if (!engine::Files::read(modelFile, bytes)) return false;
  ByteBuffer file;
  file.append(reinterpret_cast<const unsigned char*>(bytes.data()), unsigned(bytes.size()));
  auto model = std::make_unique<Model>();
  model->texture = engine::Textures::load(textureFile);
  if (!model->texture || !model->read(file)) return false;
  m_model = std::move(model);
  startRequested();
  return true;
}

void CCMD2Model::ReloadTexture(const char* file) {
  if (!m_model) return;
  if (Texture* texture = engine::Textures::load(file)) m_model->texture = texture;
}

int CCMD2Model::GetPolygonCount() const { return m_model ? int(m_model->corners.size() / 3) : 0; }

// ---- time

void CCMD2Model::SetState(int animation) {
  if (animation >= 0 && animation < int(std::size(kAnimations))) m_requested = animation;
}

void CCMD2Model::startRequested() {
  if (m_requested == m_current) return;
  m_current = m_requested;
  m_frame = kAnimations[m_current].first;
  m_timer = 0;
}

// The last frame is that of the next round's beginning.
void CCMD2Model::Update(float seconds) {
  if (!m_model) return;
  m_timer += m_speed * seconds;
  if (m_timer < 1) return;
  // Anything above 1 is dropped, so one call advances by one frame at most. At speed 6 and steps
  // of 0.0167 seconds, every tenth call does.
  m_timer = 0;
  const MD2Animation animation = kAnimations[m_current];
  // A model too short for the animation stands still, and Render draws nothing for a frame it
  // lacks.
  if (animation.last >= m_model->frames) return;
  // With 40 to 46, frame 45 is followed by 40.
  if (++m_frame >= animation.last) m_frame = animation.first;
  if (m_frame + 1 >= animation.last) startRequested();
}

// ---- picture

void CCMD2Model::Model::draw(int frame) {
  drawn.clear();
  // With 100 vertices a frame, corner 7 of frame 2 is place 207.
  for (const uint16_t corner : corners) drawn.push_back(places[size_t(frame) * size_t(vertices) + corner]);
  engine::Renderer::get().bind(texture.get());
  // The caller must have enabled attributes 0 and 2.
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, 0, drawn.data());
  glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, 0, texels.data());
  glDrawArrays(GL_TRIANGLES, 0, GLsizei(drawn.size()));
}

void CCMD2Model::Render() {
  if (!m_model) return;
  startRequested();
  Render(m_frame);
}

void CCMD2Model::Render(int frame) {
  if (m_model && frame >= 0 && frame < m_model->frames) m_model->draw(frame);
}

void CCMD2Model::CalculateNormal(float* normal, const float* a, const float* b, const float* c) {
  float u[3], v[3];
  for (int i = 0; i < 3; ++i) u[i] = a[i] - b[i], v[i] = a[i] - c[i];
  for (int i = 0; i < 3; ++i) normal[i] = u[(i + 1) % 3] * v[(i + 2) % 3] - u[(i + 2) % 3] * v[(i + 1) % 3];
  // Corners in one line give a length of zero; the small divisor then yields a zero normal instead
  // of NaN.
  const float length = std::hypot(normal[0], normal[1], normal[2]), divisor = length > 0 ? length : 0.000001f;
  for (int i = 0; i < 3; ++i) normal[i] /= divisor;
}
