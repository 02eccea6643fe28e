/*
 * Opens TCP connections, with TLS unless plain text is requested and permitted, and moves bytes
 * without blocking. `open` tries the addresses of the host in turn and then calls `shakeHands`.
 * Later, `read` and `write` pass their results through `outcome`, which also records in
 * `wantsToWrite` whether TLS must send before it can go on; `wait` takes that into account.
 */
#include "platform/Connection.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/tcp.h>
#include <openssl/err.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <chrono>
#include <csignal>
#include <cstring>

namespace platform {

namespace {

// Atomic, since `mayBePlain` is also called on the threads that send HTTP requests.
std::atomic<bool> beganHere = true;

double now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// The TLS settings of all connections. Nothing is cleaned up at exit, since threads may still use it.
SSL_CTX* settings() {
    static SSL_CTX* it = [] {
        // OpenSSL writes to the socket without MSG_NOSIGNAL, so a connection closed by the peer
        // could otherwise end the process.
        std::signal(SIGPIPE, SIG_IGN);
        OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);
        SSL_CTX* made = SSL_CTX_new(TLS_client_method());
        SSL_CTX_set_min_proto_version(made, TLS1_2_VERSION);
        SSL_CTX_set_verify(made, SSL_VERIFY_PEER, nullptr);
        SSL_CTX_set_default_verify_paths(made);
        // Lets SSL_write accept a part of the bytes, as `send` does, and lets a blocked write be
        // repeated from another address, such as after the caller's buffer has grown.
        SSL_CTX_set_mode(made, SSL_MODE_ENABLE_PARTIAL_WRITE | SSL_MODE_ACCEPT_MOVING_WRITE_BUFFER);
        return made;
    }();
    return it;
}

// `poll` skips a negative descriptor, so a `wake` of -1 needs no special case. Time that has run
// out is raised to 0, because a negative timeout would wait forever. An error or a hang-up also
// returns true; the next transfer then reports it.
bool waitFor(int socket, bool writing, double seconds, int wake = -1) {
    pollfd watched[] = {{socket, short(POLLIN | (writing ? POLLOUT : 0)), 0}, {wake, POLLIN, 0}};
    return ::poll(watched, 2, std::max(0, int(seconds * 1000))) > 0;
}

// Leaves the socket non-blocking, which `outcome` relies on. A pending connect makes the socket
// writable when it fails, too, so SO_ERROR must tell the two apart.
bool connects(int socket, const addrinfo& to, double seconds) {
    ::fcntl(socket, F_SETFL, ::fcntl(socket, F_GETFL) | O_NONBLOCK);
    if (::connect(socket, to.ai_addr, to.ai_addrlen) == 0) return true;
    pollfd watched{socket, POLLOUT, 0};
    int fault = 0;
    socklen_t size = sizeof fault;
    return errno == EINPROGRESS && ::poll(&watched, 1, int(seconds * 1000)) > 0 &&
           ::getsockopt(socket, SOL_SOCKET, SO_ERROR, &fault, &size) == 0 && fault == 0;
}

}  // namespace

struct Connection::Tls {
    SSL* session = SSL_new(settings());
    ~Tls() { SSL_free(session); }
};

// The check for digits and dots keeps out names such as 127.example.com, which could lead to any
// machine.
bool Connection::isThisMachine(const std::string& host) {
    return host == "localhost" || host == "::1" ||
           (host.starts_with("127.") && host.find_first_not_of("0123456789.") == std::string::npos);
}

void Connection::beginAt(const std::string& host) { beganHere = isThisMachine(host); }
bool Connection::mayBePlain(const std::string& host) { return beganHere && isThisMachine(host); }

std::unique_ptr<Connection> Connection::open(const std::string& host, int port, Encryption encryption, double seconds,
                                             std::string& error) {
    if (encryption == Encryption::plain && !mayBePlain(host)) {
        error = "plain text is allowed only to a server on this machine";
        return nullptr;
    }
    addrinfo hints{}, *found = nullptr;
    hints.ai_socktype = SOCK_STREAM;
    if (int fault = ::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &found)) {
        error = ::gai_strerror(fault);
        return nullptr;
    }
    std::unique_ptr<Connection> made;
    for (addrinfo* address = found; address && !made; address = address->ai_next) {
        int socket = ::socket(address->ai_family, address->ai_socktype, address->ai_protocol);
        // From here on the Connection owns the socket, and closes it if the handshake fails.
        if (socket >= 0 && connects(socket, *address, seconds)) made.reset(new Connection(socket));
        else if (socket >= 0) ::close(socket);
    }
    ::freeaddrinfo(found);
    if (!made) {
        error = "no answer";
        return nullptr;
    }
    // Small messages leave at once instead of being held back to be merged.
    int on = 1;
    ::setsockopt(made->socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    ::setsockopt(made->socket, SOL_SOCKET, SO_KEEPALIVE, &on, sizeof on);  // detects that an idle connection has died
#ifdef TCP_KEEPIDLE
    int idle = 30, between = 10;
    ::setsockopt(made->socket, IPPROTO_TCP, TCP_KEEPIDLE, &idle, sizeof idle);
    ::setsockopt(made->socket, IPPROTO_TCP, TCP_KEEPINTVL, &between, sizeof between);
#endif
    if (encryption == Encryption::tls && !made->shakeHands(host, seconds, error)) return nullptr;
    return made;
}

bool Connection::shakeHands(const std::string& host, double seconds, std::string& error) {
    tls = std::make_unique<Tls>();
    SSL* session = tls->session;
    SSL_set_fd(session, socket);
    // The certificate must name `host`, which is either an IP address or a host name.
    if (X509_VERIFY_PARAM_set1_ip_asc(SSL_get0_param(session), host.c_str()) != 1) {
        // For a name, the server also learns which one is wanted, so that it can choose the
        // matching certificate.
        SSL_set1_host(session, host.c_str());
        SSL_set_tlsext_host_name(session, host.c_str());
    }
    // One deadline covers all rounds of the handshake: each wait gets only the time that is left.
    for (double end = now() + seconds;;) {
        int result = SSL_connect(session), reason = SSL_get_error(session, result);
        if (result == 1) return true;
        bool goesOn = reason == SSL_ERROR_WANT_READ || reason == SSL_ERROR_WANT_WRITE;
        if (goesOn && waitFor(socket, reason == SSL_ERROR_WANT_WRITE, end - now())) continue;
        long verdict = SSL_get_verify_result(session);
        if (goesOn) error = "no answer";
        else error = verdict == X509_V_OK ? "no encryption" : X509_verify_cert_error_string(verdict);
        // OpenSSL's error queue belongs to the thread. Leftovers would mislead SSL_get_error on
        // its next call, perhaps for another connection.
        ERR_clear_error();
        return false;
    }
}

Connection::Connection(int socket) : socket(socket) {}
Connection::~Connection() { ::close(socket); }

// A plain result of 0 means that the peer has closed the connection, while an interrupted or
// blocked call gives 0 to the caller. For TLS, the reason must be fetched before the queue is
// cleared, as SSL_get_error looks at it.
int Connection::outcome(int result) {
    wantsToWrite = false;
    if (result > 0) return result;
    if (!tls) return result < 0 && (errno == EAGAIN || errno == EINTR) ? 0 : ended;
    int reason = SSL_get_error(tls->session, result);
    ERR_clear_error();
    wantsToWrite = reason == SSL_ERROR_WANT_WRITE;
    return wantsToWrite || reason == SSL_ERROR_WANT_READ ? 0 : ended;
}

int Connection::read(char* to, size_t size) {
    return outcome(tls ? SSL_read(tls->session, to, int(size)) : int(::recv(socket, to, size, 0)));
}

int Connection::write(std::string_view bytes) {
    // Sending nothing returns 0, which `outcome` would take for a closed connection.
    if (bytes.empty()) return 0;
    return outcome(tls ? SSL_write(tls->session, bytes.data(), int(bytes.size()))
                       : int(::send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL)));
}

// TLS may hold decrypted bytes that `poll` cannot see, so read until `read` returns 0 before
// waiting.
bool Connection::wait(bool writing, double seconds, int wake) { return waitFor(socket, writing || wantsToWrite, seconds, wake); }

}  // namespace platform
