// A local server of one's own: started with the scenario, told what to do line by line, and gone with it. It may die on the way
// and come back with what it had kept.
#pragma once

#include <string>
#include <vector>

class ServerProcess {
 public:
    // Throws when the program does not start.
    ServerProcess(const std::string& program, const std::string& assets, const std::string& data);
    ~ServerProcess();

    int port() const { return listening; }
    bool runs() const { return process != 0; }
    void kill();
    void awaitEnd();  // of one that was told to die, or has no more commands
    void restart();   // at the same port
    // Gives back what stands behind "ok"; throws with the server's reason otherwise.
    std::string execute(const std::string& line);
    // What it has written to its error stream since the last time, and how it ended, if badly.
    std::vector<std::string> takeComplaints();

 private:
    void start();
    std::string readLine();
    void readErrors();
    std::string program, assets, data;
    int process = 0, to = -1, from = -1, errors = -1, listening = 0;
    std::string buffer, complaints;
};
