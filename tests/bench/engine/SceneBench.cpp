// A full page: what a frame costs the main thread, beside the same quads handed straight to OpenGL.
#include "engine/app/Application.h"
#include "engine/render/Frames.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include "engine/scene/Action.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>
#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <new>
#include <numeric>
using namespace engine;

// Counts each operator new of the whole program; pageFrame() takes the difference around the code
// it measures.
static size_t allocations;
// Never inlined: half of a pair looks to the compiler as if it belonged to another.
[[gnu::noinline]] void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

struct Page : Application {
  Page(int nodes) {
    open({"bench", "", "", 540, 960, true});
    std::vector<uint8_t> pixels(256 * 256 * 4, 128);
    for (auto& sheet : sheets) sheet = make<Texture>(256, 256, pixels.data());
    Scene* scene = Scene::create();
    // The index decides the kind: of 500 nodes, the first 75 are labels, the next 12 buttons and
    // the other 413 sprites.
    const int labels = nodes * 3 / 20, buttons = nodes / 40;
    Node* panel = nullptr;
    for (int i = 0; i < nodes; ++i) {
      // A panel for every 50 nodes, ten panels to a row: node 550 opens the one at 50, 50. Node 0
      // opens the first, so panel is set before it is used.
      if (i % 50 == 0) {
        panel = created<Node>();
        panel->setPosition({float(i / 50 % 10) * 50, float(i / 500) * 50});
        scene->addChild(panel);
      }
      Node* node = i < labels ? text(i) : i < labels + buttons ? button(i) : sprite(i);
      node->setPosition({float(i % 10) * 5, float(i / 10 % 5) * 10});
      panel->addChild(node);
      // Every tenth node moves out and back by the same step, so it ends where it began, yet there
      // are positions to work out in each frame.
      if (i % 10 == 0) node->run(act::forever(act::sequence({act::moveBy(1, {5, 5}), act::moveBy(1, {-5, -5})})));
    }
    Stage::get().run(scene);
    // Work done only once, on the first frames, is over before measuring starts.
    for (int i = 0; i < 5; ++i) frame(1.0 / 60);
  }
  bool launched() override { return true; }

  // Neighbours take different sheets, and each sheet is a grid of 16 by 16 cells: number 20 uses
  // sheet 4 at 64, 16.
  Frame* icon(int i) { return Frame::create(sheets[i % 8].get(), {{float(i % 16) * 16, float(i / 16 % 16) * 16}, {16, 16}}); }
  Node* sprite(int i) { return Sprite::create(icon(i)); }
  Node* text(int i) { return TtfLabel::create(std::to_string(i % 100), "Arial", 14); }
  Node* button(int i) {
    Button* button = Button::create(icon(i));
    button->setPreferredSize({40, 20});
    button->setTitleFont("Arial-BoldMT", 14);
    button->setTitle(ButtonState::Normal, "OK");
    return button;
  }

  void update() {
    Scheduler::get().beginFrame();
    Scheduler::get().runTimers(1.0 / 60);
    ActionRunner::runAll(1.0f / 60);
    Scheduler::get().runUpdates(1.0f / 60);
  }

  Ref<Texture> sheets[8];
};

// The quads of a page, worked out once; only OpenGL remains to be done.
class Floor {
public:
  explicit Floor(Node* root) {
    collect(root);
    std::vector<uint16_t> indices;
    // Indices are 16 bits wide, so they start again at 0 after 65536 vertices, and draw() moves
    // the attribute pointers instead. The quad at vertex 8 gives 8, 9, 10, 10, 9, 11.
    for (size_t i = 0; i < m_vertices.size(); i += 4)
      for (const int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(uint16_t(i % 65536 + corner));
    glGenBuffers(2, m_buffers);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
    std::string choice;
    for (int i = 0; i < kUnits; ++i) {
      const std::string number = std::to_string(i);
      // A chain of comparisons picks the texture, because GLSL ES 1.00 need not let a fragment
      // shader index samplers by a varying. Unit 3 is caught by v_unit < 3.5; the halves absorb
      // rounding, and the last unit needs no test.
      choice += (i < kUnits - 1 ? "if (v_unit < " + number + ".5) " : "") + "gl_FragColor = v_color * texture2D(u_textures[" + number + "], v_texCoord);" + (i < kUnits - 1 ? " else " : "");
    }
    m_shader = Shader::create(R"(
      attribute vec4 a_position, a_color; attribute vec2 a_texCoord; attribute float a_unit; uniform mat4 CC_MVPMatrix;
      varying vec4 v_color; varying highp vec2 v_texCoord; varying float v_unit;
      void main() { gl_Position = CC_MVPMatrix * a_position; v_color = a_color; v_texCoord = a_texCoord; v_unit = a_unit; })",
      ("precision mediump float; varying vec4 v_color; varying highp vec2 v_texCoord; varying float v_unit; uniform sampler2D u_textures[16]; void main() {"
       + choice + "}").c_str());
    int index = 0;
    // Locations take effect when linking, so they are bound first; the order gives the numbers 0
    // to 3 used in draw().
    for (const char* name : {"a_position", "a_color", "a_texCoord", "a_unit"}) m_shader->bindAttribute(name, index++);
    m_shader->link();
    m_shader->use();
    int units[kUnits];
    std::iota(units, units + kUnits, 0);
    glUniform1iv(m_shader->uniform("u_textures"), kUnits, units);
  }
  ~Floor() { glDeleteBuffers(2, m_buffers); }

  void draw() {
    Renderer& renderer = Renderer::get();
    renderer.beginFrame({540, 960}, {{}, {540, 960}});
    m_shader->use();
    for (int unit = kUnits - 1; unit >= 0; --unit) {
      glActiveTexture(GL_TEXTURE0 + unsigned(unit));
      // With fewer textures than units the list repeats, so that every sampler has one. Counting
      // down leaves unit 0 active.
      glBindTexture(GL_TEXTURE_2D, m_textures[size_t(unit) % m_textures.size()]);
    }
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glBindBuffer(GL_ARRAY_BUFFER, m_buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_buffers[1]);
    // The vertices stay the same but are sent every time, as part of the cost of a frame.
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(m_vertices.size() * sizeof(Vertex)), m_vertices.data(), GL_STREAM_DRAW);
    for (size_t first = 0; first < m_vertices.size(); first += 65536) {
      // The offsets follow Vertex: 12 bytes of position, 4 of colour, 8 of u and v, then the unit.
      // Changing the struct means changing them.
      const auto at = [&](size_t offset) { return reinterpret_cast<const void*>(first * sizeof(Vertex) + offset); };
      glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(Vertex), at(0));
      glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), at(12));
      glVertexAttribPointer(2, 2, GL_FLOAT, false, sizeof(Vertex), at(16));
      glVertexAttribPointer(3, 1, GL_FLOAT, false, sizeof(Vertex), at(24));
      for (unsigned i = 0; i < 4; ++i) glEnableVertexAttribArray(i);
      // 65536 is a multiple of 4, so no quad is split between batches: 65540 vertices make one
      // draw of 98304 indices and one of 6.
      glDrawElements(GL_TRIANGLES, GLsizei(std::min<size_t>(m_vertices.size() - first, 65536) / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
    }
    for (unsigned i = 0; i < 4; ++i) glDisableVertexAttribArray(i);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    renderer.endFrame();
  }

private:
  static constexpr int kUnits = 16;
  struct Vertex { Vec3 position; Color4 color; float u, v, unit; };

  void collect(Node* node) {
    if (auto* sprite = as<Sprite>(node)) add(*node, sprite->frame(), 1);
    if (auto* slices = as<NineSlice>(node)) add(*node, slices->frame(), 3);
    for (auto& child : node->children()) collect(child.get());
  }

  void add(const Node& node, Frame* frame, int parts) {
    if (!frame) return;
    const unsigned name = frame->texture()->name();
    const auto found = std::find(m_textures.begin(), m_textures.end(), name);
    // Worked out before the push: for a new texture, found is the end, whose distance is the index
    // it will get, and push_back() makes the iterator invalid.
    const float unit = float((found - m_textures.begin()) % kUnits);
    if (found == m_textures.end()) m_textures.push_back(name);
    const Size size = node.contentSize(), whole = frame->texture()->size();
    for (int part = 0; part < parts * parts; ++part)
      for (int corner = 0; corner < 4; ++corner) {
        // The two bits of corner choose the sides of a cell in the grid of parts: for parts 3,
        // part 5 and corner 1, x is (2 + 1) / 3 = 1 and y is 1 / 3.
        const float x = float(part % parts + (corner & 1)) / parts, y = float(part / parts + (corner >> 1)) / parts;
        const Point p = node.toWorld({x * size.width, y * size.height});
        m_vertices.push_back({{p.x, p.y, 0}, {255, 255, 255, 255}, (frame->rect().origin.x + x * frame->rect().size.width) / whole.width,
                              (frame->rect().top() - y * frame->rect().size.height) / whole.height, unit});
      }
  }

  std::vector<Vertex> m_vertices;
  std::vector<unsigned> m_textures;
  unsigned m_buffers[2] = {};
  Ref<Shader> m_shader;
};

// CPU time of the calling thread in microseconds, so waiting and other threads do not count: 2 s
// and 500000 ns give 2000500.
double cpuTime() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) * 1e6 + double(time.tv_nsec) * 1e-3;
}

// Microseconds of the main thread. Each frame is measured beside its floor, so that both meet the
// same disturbances.
void pageFrame(benchmark::State& state) {
  Page page(int(state.range(0)));
  Floor floor(Stage::get().scene());
  double updates = 0, draws = 0, floors = 0;
  size_t allocated = 0;
  for (auto _ : state) {
    const size_t before = allocations;
    const double start = cpuTime();
    page.update();
    const double updated = cpuTime();
    Stage::get().draw();
    const double drawn = cpuTime();
    allocated += allocations - before;
    // Lets OpenGL finish the page first, so that its leftovers do not fall into the floor's time.
    glFinish();
    const double again = cpuTime();
    floor.draw();
    floors += cpuTime() - again;
    glFinish();
    updates += updated - start, draws += drawn - updated;
    // Seconds are expected here. Only update and draw of the page count, not the floor.
    state.SetIterationTime((drawn - start) * 1e-6);
  }
  // The loop ended with a frame of the floor; this makes the page the last one drawn before the
  // calls are read.
  Stage::get().draw();
  const auto mean = [&](double sum) { return benchmark::Counter(sum / double(state.iterations())); };
  state.SetLabel("goal: floors at most 2");
  state.counters["update_us"] = mean(updates);
  state.counters["draw_us"] = mean(draws);
  state.counters["floor_us"] = mean(floors);
  state.counters["floors"] = (updates + draws) / floors;
  state.counters["calls"] = Renderer::get().drawCalls();
  state.counters["allocations"] = mean(double(allocated));
}
BENCHMARK(pageFrame)->Arg(500)->Arg(2000)->Arg(8000)->UseManualTime()->Unit(benchmark::kMicrosecond);

}
