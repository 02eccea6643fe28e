/*
 * Runs the server program as a child with its three standard streams tied to pipes, and talks to
 * it line by line: one command goes out, one answer line comes back. `start` opens the pipes and
 * waits for the line that tells the port. After that, `execute` works with `to`, `from` and
 * `buffer` until `awaitEnd` closes the pipes. What the child writes to stderr gathers in
 * `complaints`, also across a restart, until `takeComplaints` empties it.
 */
#include "tools/pilot/ServerProcess.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <sstream>
#include <stdexcept>
#include <utility>

// Ignores SIGPIPE in the whole process, so that a write to a server that has ended fails in
// `execute` with an exception instead of killing this process.
ServerProcess::ServerProcess(const std::string& program, const std::string& assets, const std::string& data)
    : program(program), assets(assets), data(data) {
    ::signal(SIGPIPE, SIG_IGN);
    start();
}

void ServerProcess::start() {
    int in[2], out[2], err[2];
    // O_CLOEXEC leaves the child only the copies made by `dup2`. If it also inherited the write
    // end of its own input, closing `to` would never end that input. The read end of `err` must
    // not block, since `readErrors` reads until nothing is left.
    if (::pipe2(err, O_CLOEXEC | O_NONBLOCK) != 0 || ::pipe2(in, O_CLOEXEC) != 0 || ::pipe2(out, O_CLOEXEC) != 0)
        throw std::runtime_error("no pipes for the server");
    // This is 0 at the first start. After a restart it is the port that the server reported
    // before.
    std::string port = std::to_string(listening);
    process = ::fork();
    if (process == 0) {
        ::dup2(in[0], STDIN_FILENO);
        ::dup2(out[1], STDOUT_FILENO);
        ::dup2(err[1], STDERR_FILENO);
        ::execl(program.c_str(), program.c_str(), "--control", "--assets", assets.c_str(), "--data", data.c_str(), "--port",
                port.c_str(), nullptr);
        ::_exit(127);
    }
    ::close(in[0]);
    ::close(out[1]);
    ::close(err[1]);
    errors = err[0];
    to = in[1];
    from = out[0];
    buffer.clear();
    std::string ready = readLine();
    if (!ready.starts_with("ready ")) {
        readErrors();
        throw std::runtime_error(program + " does not start: " + complaints);
    }
    // For "ready 8080", the text from index 6 on is "8080".
    listening = std::stoi(ready.substr(6));
}

ServerProcess::~ServerProcess() { awaitEnd(); }

void ServerProcess::awaitEnd() {
    if (!process) return;
    ::close(to);
    ::close(from);
    int status = 0;
    ::waitpid(std::exchange(process, 0), &status, 0);
    readErrors();
    ::close(std::exchange(errors, -1));
    bool killed = WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL;  // by `kill` or the command `die`, which is no error
    if (status != 0 && !killed) complaints += "ends with status " + std::to_string(status) + "\n";
}

void ServerProcess::readErrors() {
    char bytes[4096];
    // Ends at the end of the stream or, while the server runs, as soon as the pipe is empty.
    for (ssize_t got; errors >= 0 && (got = ::read(errors, bytes, sizeof bytes)) > 0;) complaints.append(bytes, size_t(got));
}

std::vector<std::string> ServerProcess::takeComplaints() {
    readErrors();
    std::vector<std::string> lines;
    std::istringstream text(std::exchange(complaints, {}));
    for (std::string line; std::getline(text, line);) lines.push_back("server: " + line);
    return lines;
}

void ServerProcess::kill() {
    if (process) ::kill(process, SIGKILL);
    awaitEnd();
}

void ServerProcess::restart() {
    awaitEnd();
    start();
}

std::string ServerProcess::readLine() {
    size_t end;
    // One read can bring part of a line or several lines. The rest stays in `buffer` for the next
    // call.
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

std::string ServerProcess::execute(const std::string& line) {
    std::string text = line + "\n";
    if (::write(to, text.data(), text.size()) != ssize_t(text.size())) throw std::runtime_error("the server does not run");
    std::string answer = readLine();
    if (!answer.starts_with("ok")) throw std::runtime_error("server: " + (answer.empty() ? "stopped" : answer));
    // "ok 12" gives "12", and a bare "ok" gives an empty text.
    return answer.size() > 3 ? answer.substr(3) : "";
}
