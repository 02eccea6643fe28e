// A TCP connection. It uses TLS, and checks the server's certificate against those of the system; only connections to this
// machine may be in plain text. Use it from one thread. Only `open` and `wait` block.
#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

namespace platform {

class Connection {
 public:
    enum class Encryption { tls, plain };

    // Looks up the host, connects, and does the TLS handshake. Returns nullptr, with the reason in `error`, if that fails.
    // Connecting and the handshake may each take up to `seconds`.
    static std::unique_ptr<Connection> open(const std::string& host, int port, Encryption encryption, double seconds,
                                            std::string& error);
    static bool isThisMachine(const std::string& host);
    // `beginAt` gets the host of the first server. Plain text is allowed only if that is this machine, and only to this machine:
    // a distant server must not lead the game to a local port.
    static void beginAt(const std::string& host);
    static bool mayBePlain(const std::string& host);
    ~Connection();

    // `read` and `write` return the number of bytes transferred: 0 if they would block, `ended` if the connection is closed.
    static constexpr int ended = -1;
    int read(char* to, size_t size);
    int write(std::string_view bytes);

    // Waits until there is something to read, space to write if `writing`, or a byte on the descriptor `wake`. Returns false on a
    // timeout.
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
