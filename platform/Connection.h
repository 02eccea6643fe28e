// One connection over TCP: encrypted, with the other end's certificate checked against the system's; in the clear only to this
// machine itself. It belongs to one thread, and waits nowhere but in `open` and `wait`.
#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

namespace platform {

class Connection {
 public:
    enum class Encryption { tls, plain };

    // Finds the host, connects and shakes hands. nullptr, with the reason in `error`, when that fails or takes longer than
    // `seconds`.
    static std::unique_ptr<Connection> open(const std::string& host, int port, Encryption encryption, double seconds,
                                            std::string& error);
    static bool isThisMachine(const std::string& host);
    // Only a game that began with services on this machine speaks to it in the clear. Another one might be led there by its
    // server, to what else listens here.
    static void beginAt(const std::string& host);
    static bool mayBePlain(const std::string& host);
    ~Connection();

    // The number of bytes that went through: 0 when none can right now, `ended` when none will any more.
    static constexpr int ended = -1;
    int read(char* to, size_t size);
    int write(std::string_view bytes);

    // Until there is something to read, room to write if `writing`, or a byte on the descriptor `wake`. False when the time is
    // up.
    bool wait(bool writing, double seconds, int wake = -1);

 private:
    explicit Connection(int socket);
    bool shakeHands(const std::string& host, double seconds, std::string& error);
    int outcome(int result);

    struct Tls;
    int socket;
    std::unique_ptr<Tls> tls;
    bool wantsToWrite = false;
};

}  // namespace platform
