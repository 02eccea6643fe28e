// A local server of one's own: started with the scenario, told what to do line by line, and gone with it. It may die on the way
// and come back with what it had kept.
#pragma once

#include <string>

class ServerProcess {
 public:
    // Throws when the program does not start.
    ServerProcess(const std::string& program, const std::string& assets, const std::string& data);
    ~ServerProcess();

    int port() const { return listening; }
    bool runs() const { return process != 0; }
    void kill();
    void awaitEnd();  // of one that was told to die
    void restart();   // at the same port
    // Gives back what stands behind "ok"; throws with the server's reason otherwise.
    std::string order(const std::string& line);

 private:
    void start();
    std::string readLine();
    std::string program, assets, data;
    int process = 0, to = -1, from = -1, listening = 0;
    std::string buffer;
};
