/*
 * Plays one whole fight from a made-up server reply and reports what its frames cost the main
 * thread. richFight writes the reply as XML, startFight takes it, and the loop then draws frame
 * after frame until a result view is among the menu's children. The times go into two lists, one
 * for tiny and one for full pictures, and the counters are worked out from these after the fight.
 */
#include "RunningGame.h"
#include "scene/dlg/fight/NewResultWinView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <benchmark/benchmark.h>
#include <numeric>

namespace {

constexpr double kFrame = 1000.0 / 60;   // milliseconds

std::string element(const std::string& name, const std::string& content) {
  return "<" + name + ">" + content + "</" + name + ">";
}
std::string element(const std::string& name, int value) { return element(name, std::to_string(value)); }

// Ids run on from firstNinja and attri follows from the id: team(20, 8, 1) holds the ninjas 20 to
// 27, of which 20 gets attri 1, 24 gets 5 and 25 gets 1 again.
std::string team(int firstNinja, int size, int pet) {
  std::string ninjas;
  for (int id = firstNinja; id < firstNinja + size; ++id)
    ninjas += element("ninja", element("id", id) + element("attri", id % 5 + 1) + element("starlevel", 4));
  return element("ninjalist", ninjas) + element("master_pet", element("id", pet) + element("pet_id", pet));
}

// Pets, an element that restrains another one, and in each round a strong ninjutsu on both sides.
std::string richFight() {
  static constexpr int ninjutsu[][2] = {{33, 27}, {35, 17}};  // one of each effect
  constexpr int rounds = std::size(ninjutsu);
  std::string text;
  for (int i = 0; i < rounds; ++i) {
    const auto skill = [](int which, const char* value) {
      return element("skill", element("cardid", which) + element(value, 60) + element("chakra", 10));
    };
    // The fighters must be in the teams built below: round 0 sets 20 against 201, round 1 sets 21
    // against 202. CauseLimit is -1 in the first and 1 in the second.
    text += element("round", element("AttackNinja", 20 + i) + element("DefenseNinja", 201 + i)
      + element("Attack", 300) + element("Defense", 280)
      + element("FinalAttack", 330) + element("FinalDefense", 330)
      + element("AttPetSkillHurt", 40) + element("DefpetSkillHurt", 20)
      + element("AttackAttri", 1) + element("DefenseAttri", 2) + element("CauseLimit", i % 2 ? 1 : -1) + element("LimitVal", 30)
      + element("skills", skill(ninjutsu[i][0], "chakraattack")) + element("defense_skills", skill(ninjutsu[i][1], "chakraeffval")));
  }
  return element("r", element("fight", "<preview type='0' result='1' defensecountry='2' defensenick='云上客'/>"
    + element("guard", team(201, 8, 2)) + element("killer", team(20, 8, 1)) + element("roundlist", text)));
}

bool isDecided() {
  const auto children = RunningGame::menu().children();
  return std::any_of(children.begin(), children.end(), [](auto& child) { return engine::as<CNewResultWinView>(child.get()); });
}

// A whole fight, frame by frame. Every tenth is painted in full, by one core; the others show what remains with a
// graphics card.
void playFight(benchmark::State& state) {
  RunningGame game;
  std::vector<double> times, painted;    // milliseconds
  double result = 0;                     // of the frame that opens its screen
  for (auto _ : state) {
    startFight(FT_ARENA, XmlReply(richFight()).root());
    for (int frame = 1; !isDecided(); ++frame) {
      const bool full = frame % 10 == 0;
      RunningGame::paintTiny(!full);
      const double time = RunningGame::cost([&] { game.d.frame(); }) * 1e3;
      // The frame that brings up the result view counts in neither list, so that its cost does not
      // pass for the worst frame of the fight itself.
      if (isDecided()) result = time;
      else (full ? painted : times).push_back(time);
    }
  }
  const auto average = [](const std::vector<double>& all) { return std::accumulate(all.begin(), all.end(), 0.0) / double(all.size()); };
  state.SetLabel("goal: late 0, and painted below 16.7 ms by all cores together");
  state.counters["average"] = average(times);
  state.counters["worst"] = *std::max_element(times.begin(), times.end());
  state.counters["late"] = double(std::count_if(times.begin(), times.end(), [](double time) { return time > kFrame; }));
  state.counters["result"] = result;
  state.counters["painted"] = average(painted);
  // Needs a fight that goes on after its tenth frame, since that is the first one painted in full
  // and an empty list has no largest element.
  state.counters["paintedWorst"] = *std::max_element(painted.begin(), painted.end());
}
BENCHMARK(playFight)->Unit(benchmark::kSecond)->Iterations(1);

}
