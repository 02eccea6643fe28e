// Runs a local server as a child process, and sends commands to it. The destructor ends the server.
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
    void awaitEnd();  // ends the server by closing its input, and waits for that
    void restart();   // ends the server, and starts it again on the same port, with its saved data
    // Sends a command to the server, and returns the result. Throws the server's error message if the command fails.
    std::string execute(const std::string& line);
    // Returns the lines that the server has written to stderr since the last call, and one more if it has ended with an error.
    std::vector<std::string> takeComplaints();

 private:
    void start();
    std::string readLine();
    void readErrors();
    std::string program, assets, data;
    int process = 0, to = -1, from = -1, errors = -1, listening = 0;
    std::string buffer, complaints;
};
