/*
 * Makes the engine's classes known to a Lua state in two passes: one declares the types, the other
 * adds bases and members group by group. Both need openValues to have run, since it resets the
 * types declared before. Declaring comes first because bindType refuses a base without a name, and
 * an object whose type has no name reaches scripts as nil.
 */
#include "Bindings.h"
#include "engine/base/Containers.h"
#include "engine/layout/LayoutReader.h"
#include "engine/net/HttpClient.h"
#include "engine/render/Frames.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include "engine/scene/Action.h"
#include "engine/scene/Animator.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ParticleSystem.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/RenderTexture.h"
#include "engine/script/Binder.h"
#include "engine/ui/Button.h"
#include "engine/ui/EditBox.h"
#include "engine/ui/Menu.h"
#include "engine/ui/TableView.h"

namespace engine {

// The order in here is free as far as bases go: declareType records no base, and until bindType
// sets one, a type counts only as itself.
void declareEngineTypes(lua_State* L) {
  Binder b(L);
  b.declare<Point>("Point"), b.declare<Size>("Size"), b.declare<Rect>("Rect");
  b.declare<Color>("Color"), b.declare<Color4>("Color4"), b.declare<Blend>("Blend");
  b.declare<Object>("Object"), b.declare<Array>("Array"), b.declare<Dictionary>("Dictionary"), b.declare<Text>("Text");

  b.declare<Node>("Node"), b.declare<Layer>("Layer"), b.declare<Scene>("Scene"), b.declare<LayoutNode>("LayoutNode");
  b.declare<ColorLayer>("ColorLayer"), b.declare<GradientLayer>("GradientLayer");
  b.declare<Sprite>("Sprite"), b.declare<NineSlice>("NineSlice"), b.declare<ProgressBar>("ProgressBar");
  b.declare<ClipNode>("ClipNode"), b.declare<RenderTexture>("RenderTexture"), b.declare<ParticleSystem>("ParticleSystem");
  b.declare<TtfLabel>("TtfLabel"), b.declare<BitmapLabel>("BitmapLabel"), b.declare<TextField>("TextField");
  b.declare<Texture>("Texture"), b.declare<Frame>("Frame"), b.declare<Shader>("Shader");

  b.declare<Control>("Control"), b.declare<Button>("Button"), b.declare<EditBox>("EditBox");
  b.declare<Menu>("Menu"), b.declare<MenuItem>("MenuItem"), b.declare<Touch>("Touch");
  b.declare<ScrollView>("ScrollView"), b.declare<CellScroller>("CellScroller"), b.declare<TableView>("TableView"), b.declare<TableCell>("TableCell");

  b.declare<Action>("Action"), b.declare<Animator>("Animator"), b.declare<Stage>("Stage");
  b.declare<HttpClient>("HttpClient"), b.declare<HttpRequest>("HttpRequest"), b.declare<HttpResponse>("HttpResponse");

  // Interfaces have no members for scripts: they only hand them on.
  b.declare<TouchReceiver>("TouchReceiver"), b.declare<SelectorResolver>("SelectorResolver"), b.declare<MemberAssigner>("MemberAssigner");
  // An object answered as an interface can still get the value of its real class. Box::declared
  // then remembers the interface, so that the value counts as both.
  b.declare<AnimatorDelegate>("AnimatorDelegate"), b.declare<ScrollDelegate>("ScrollDelegate");
  b.declare<TableDataSource>("TableDataSource"), b.declare<TableDelegate>("TableDelegate");
}

void bindEngine(lua_State* L) {
  Binder b(L);
  // The order matters: bindType copies the depth of the base at that moment and doesn't update it
  // later. Labels and controls extend Sprite, so its group must stay ahead of theirs.
  for (auto bind : {bindValues, bindNodes, bindPictures, bindLabels, bindControls, bindLists, bindActions, bindNetwork, bindServices}) bind(b);
}

}
