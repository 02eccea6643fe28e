#include "tools/pilot/ServerProcess.h"

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>

ServerProcess::ServerProcess(const std::string& program, const std::string& assets, const std::string& data) {
    int in[2], out[2];
    if (::pipe(in) != 0 || ::pipe(out) != 0) throw std::runtime_error("no pipes for the server");
    process = ::fork();
    if (process == 0) {
        ::dup2(in[0], STDIN_FILENO);
        ::dup2(out[1], STDOUT_FILENO);
        for (int fd : {in[0], in[1], out[0], out[1]}) ::close(fd);
        ::execl(program.c_str(), program.c_str(), "--control", "--assets", assets.c_str(), "--data", data.c_str(), nullptr);
        ::_exit(127);
    }
    ::close(in[0]);
    ::close(out[1]);
    to = in[1];
    from = out[0];
    ::signal(SIGPIPE, SIG_IGN);
    std::string ready = readLine();
    if (!ready.starts_with("ready ")) throw std::runtime_error(program + " does not start");
    listening = std::stoi(ready.substr(6));
}

ServerProcess::~ServerProcess() {
    ::close(to);
    ::close(from);
    ::waitpid(process, nullptr, 0);
}

std::string ServerProcess::readLine() {
    size_t end;
    while ((end = buffer.find('\n')) == std::string::npos) {
        char bytes[4096];
        ssize_t got = ::read(from, bytes, sizeof bytes);
        if (got <= 0) return {};
        buffer.append(bytes, size_t(got));
    }
    std::string line = buffer.substr(0, end);
    buffer.erase(0, end + 1);
    return line;
}

std::string ServerProcess::order(const std::string& line) {
    std::string text = line + "\n";
    if (::write(to, text.data(), text.size()) != ssize_t(text.size())) throw std::runtime_error("the server has gone");
    std::string answer = readLine();
    if (!answer.starts_with("ok")) throw std::runtime_error("server: " + (answer.empty() ? "has gone" : answer));
    return answer.size() > 3 ? answer.substr(3) : "";
}
