#pragma once

namespace engine {

class Binder;

// The engine's types in groups, bases first.
void bindValues(Binder&);
void bindNodes(Binder&);
void bindPictures(Binder&);
void bindLabels(Binder&);
void bindControls(Binder&);
void bindLists(Binder&);
void bindActions(Binder&);
void bindNetwork(Binder&);
void bindServices(Binder&);

}
