// The connections of the server: reads the requests of the game, the chat and the web, calls their handlers, and sends answers
// and pushes. For tests, it can simulate a bad connection.
#pragma once

#include <poll.h>

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "proto/Frame.h"
#include "server/Habits.h"
#include "server/Handler.h"
#include "server/World.h"
#include "server/chat/Chat.h"

namespace server {

class Server {
 public:
    explicit Server(World& world);
    ~Server();

    int listen(int port);  // on loopback; 0: any free port. Returns the port, or 0 on failure
    void acceptCommands(std::function<std::string(const std::string&)> run) { runCommand = std::move(run); }
    void run();                                  // until the input ends; for ever without `acceptCommands`
    size_t pushCount() const { return pushes; }  // pushes of the world that have been sent so far

    void adopt(Habit other) { habit = other; }

    // --- a bad connection
    void refuse(int requestId, int result) { refusals[requestId] = result; }  // refuses the next request with this id
    std::string unmetRefusals() const;          // names of the requests for which `refuse` still waits
    void dropAnswer() { dropping = true; }      // carries out the game's next request, but loses its answer
    bool drops() const { return dropping; }     // whether `dropAnswer` still waits for a request
    void loseAnswer(int nth) { losing = nth; }  // loses the nth answer from now on, to the game or the web
    int loses() const { return losing; }        // how many answers until `loseAnswer` takes effect; 0: not set
    void dieAnswering() { dies = true; }        // kills the server when half of the game's next answer is sent
    void stall(bool yes) { stalled = yes; }     // whether to stop reading and sending
    void cut();                                 // closes all connections
    void cutChat();
    void pushToAll(int notifyId, const std::string& body);
    void sendRaw(const std::string& bytes);  // to every player

 private:
    struct Client {
        enum Protocol { unknown, game, web } protocol = unknown;
        int64_t userId = 0;
        ChatSession session;  // for connections of the chat, which have no `userId`
        msg::FrameReader reader;
        std::string request, outgoing;  // `request`: what has arrived of a web request
        bool ends = false;              // close the connection when `outgoing` is sent
        bool replaced = false;          // the player has logged in over another connection
    };
    void accept(int listener);
    std::vector<pollfd> socketsToWatch() const;
    void receive(int socket);
    void sendWaiting();
    bool read(int socket, Client& client);  // false: the connection must be closed
    void answer(int socket, Client& client, const msg::Frame& request);
    size_t serve(Client& client, const Handler::Raw& answer, std::string_view question, msg::Frame& frame);
    void tell(Client& client, uint32_t notifyId, std::string body);
    void replaceOthers(const Client& client);
    void answerChat(Client& client, const msg::Frame& request);
    void answerWeb(Client& client);
    bool losesThisAnswer() { return losing && --losing == 0; }  // counts an answer for `loseAnswer`
    bool readCommands();

    World& world;
    std::vector<int> listeners;
    std::map<int, Client> clients;  // by socket
    std::map<int, int> refusals;
    size_t pushes = 0;
    Habit habit = Habit::own;
    bool dropping = false, dies = false, stalled = false;
    int losing = 0;  // which answer to lose, counted from the next one; 0: none
    std::function<std::string(const std::string&)> runCommand;
    std::string commandInput;
};

}  // namespace server
