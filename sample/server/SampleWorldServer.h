#pragma once
#include <memory>
#include <string>

// Answers the game from the reply files, on this machine only, from construction to destruction.
class SampleWorldServer {
public:
  struct Options {
    std::string data;                    // folder of the player file; "": players are forgotten
    std::string content;                 // folder of the update packages; "": there are none
    int port = 0;                        // 0: any free one
    int unsteady = -1;                   // the seed of what gets lost; negative: nothing
  };
  explicit SampleWorldServer(const Options&);
  SampleWorldServer();
  ~SampleWorldServer();
  std::string url() const;               // without a "/" at the end; "" when it does not run
  std::string problem() const;           // why it does not

private:
  struct Server;
  std::unique_ptr<Server> m_server;
};
