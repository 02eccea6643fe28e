// A TCP connection. It uses TLS, and checks the server's certificate against the system's; plain text is only for this machine.
// It belongs to one thread, and blocks only in `open` and `wait`.
#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

namespace platform {

class Connection {
 public:
    enum class Encryption { tls, plain };

    // Looks up the host, connects, and does the TLS handshake. `seconds` is the timeout for each address of the host, and for the
    // handshake. On failure, returns nullptr and sets `error`.
    static std::unique_ptr<Connection> open(const std::string& host, int port, Encryption encryption, double seconds,
                                            std::string& error);
    static bool isThisMachine(const std::string& host);
    // Plain text is allowed only to this machine, and only if the login server, given to `beginAt`, is here, too: a distant
    // server must not redirect the game to a local port.
    static void beginAt(const std::string& host);
    static bool mayBePlain(const std::string& host);
    ~Connection();

    // The number of bytes transferred: 0 if it would block, `ended` if the connection is closed.
    static constexpr int ended = -1;
    int read(char* to, size_t size);
    int write(std::string_view bytes);

    // Waits for something to read, space to write if `writing`, or a byte on the descriptor `wake`. Returns false on a timeout.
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
