// A local server that obeys commands line by line, and ends with this object. It can be ended earlier, and restarted with the
// data that it has saved.
#pragma once

#include <string>
#include <vector>

class ServerProcess {
 public:
    // Throws if the program does not start.
    ServerProcess(const std::string& program, const std::string& assets, const std::string& data);
    ~ServerProcess();

    int port() const { return listening; }
    bool runs() const { return process != 0; }
    void kill();
    void awaitEnd();  // waits for the end of the process, after `die` or the last command
    void restart();   // on the same port
    // Returns what follows "ok" in the answer. Throws the server's reason if there is no "ok".
    std::string execute(const std::string& line);
    // Returns the lines of its error stream since the last call, and its exit status if that was not 0.
    std::vector<std::string> takeComplaints();

 private:
    void start();
    std::string readLine();
    void readErrors();
    std::string program, assets, data;
    int process = 0, to = -1, from = -1, errors = -1, listening = 0;
    std::string buffer, complaints;
};
