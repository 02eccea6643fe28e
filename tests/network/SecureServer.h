// A TLS server on this machine, with a certificate of its own.
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <string_view>
#include <thread>

// Binds to port 0, so the system picks a free port, and then reads that port back with
// getsockname. Several servers can therefore run at once without agreeing on numbers.
inline int listenOnLoopback(std::string& port) {
    int listener = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
    socklen_t length = sizeof address;
    ::bind(listener, reinterpret_cast<sockaddr*>(&address), length);
    ::listen(listener, 4);
    ::getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
    // The port in the address is in network byte order, so it is converted before it becomes text.
    port = std::to_string(ntohs(address.sin_port));
    return listener;
}

class SecureServer {
 public:
    using Answer = std::function<std::string(std::string_view received)>;  // called for the first message of each connection
    // The certificate is valid for `names`. If `trusted` is given, the certificate is added to this file, which clients can use
    // as their list of trusted certificates.
    SecureServer(Answer answer, const std::string& names, const std::string& trusted = "") : answer(std::move(answer)) {
        EVP_PKEY* key = EVP_RSA_gen(2048);
        X509* certificate = X509_new();
        // The version field counts from zero, so 2 means X.509 version 3, the first one that
        // allows extensions such as the list of names added below.
        X509_set_version(certificate, 2);
        // The validity starts an hour in the past, so a small difference between clocks does not
        // make the certificate invalid.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
        X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
        X509_set_pubkey(certificate, key);
        X509_NAME* name = X509_get_subject_name(certificate);
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(names.c_str()), -1, -1, 0);
        // Issuer and subject are the same and the certificate is signed with its own key, so a
        // client has to find this very certificate in its list of trusted ones.
        X509_set_issuer_name(certificate, name);
        X509_EXTENSION* extension = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, names.c_str());
        X509_add_ext(certificate, extension, -1);
        X509_EXTENSION_free(extension);
        X509_sign(certificate, key, EVP_sha256());
        if (FILE* file = trusted.empty() ? nullptr : std::fopen(trusted.c_str(), "a")) {
            PEM_write_X509(file, certificate);
            std::fclose(file);
        }
        SSL_CTX_use_certificate(settings, certificate);
        SSL_CTX_use_PrivateKey(settings, key);
        // The context holds its own references to certificate and key, so these calls give up only
        // the local ones.
        X509_free(certificate);
        EVP_PKEY_free(key);

        // The thread starts last, because work() uses the finished settings at once.
        worker = std::thread([this] { work(); });
    }
    ~SecureServer() {
        ::shutdown(listener, SHUT_RDWR);
        // The shutdown above makes the waiting accept fail, which ends the loop in work(). The
        // listener is closed only after the join, so the worker never calls accept on a number
        // that was given to something else.
        worker.join();
        ::close(listener);
        SSL_CTX_free(settings);
    }
    std::string port;

 private:
    void work() {
        // Connections are served one after the other, and the step of the loop closes each socket,
        // also after a failed handshake.
        for (int socket; (socket = ::accept(listener, nullptr, nullptr)) >= 0; ::close(socket)) {
            SSL* session = SSL_new(settings);
            SSL_set_fd(session, socket);
            char received[4096];
            if (int length; SSL_accept(session) == 1 && (length = SSL_read(session, received, sizeof received)) > 0) {
                std::string reply = answer({received, size_t(length)});
                SSL_write(session, reply.data(), int(reply.size()));
                SSL_shutdown(session);
            }
            SSL_free(session);
        }
    }
    Answer answer;
    SSL_CTX* settings = SSL_CTX_new(TLS_server_method());
    // Must stay below `port`: members are initialized in the order of their declaration, and this
    // call writes to `port`.
    int listener = listenOnLoopback(port);
    std::thread worker;
};
