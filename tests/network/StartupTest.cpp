/*
 * Tests what happens between the start of the game and a finished login: the account files, the
 * checks of typed accounts, updates, signed asset lists, the server's answers and the log. Most
 * tests share a fixture that gives them a folder of their own and an imitation of the credential
 * store. A test changes the files or that store, calls restart() to open everything again from the
 * folder, and compares what is loaded with what was saved before. The tests of the server build on
 * the same fixture and send their requests directly to the handlers, without a network.
 */
#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Core/LooseJson.h"
#include "game/Data/AccountFile.h"
#include "game/Data/UserData.h"
#include "game/Loading/LoginCheck.h"
#include "game/Loading/LoginPanel.h"
#include "game/Loading/LoginRequest.h"
#include "game/Loading/LoginTipDialog.h"
#include "game/Loading/ServerStatus.h"
#include "platform/AssetManager.h"
#include "platform/ChannelKitProxy.h"
#include "platform/GameUtil.h"
#include "platform/KeyValueStore.h"
#include "platform/Phone.h"
#include "platform/SafeFile.h"
#include "platform/Secrets.h"
#include "platform/Telemetry.h"
#include "proto/user.pb.h"
#include "server/Account.h"
#include "server/Route.h"
#include "tools/pilot/Complaints.h"

using nlohmann::json;
using platform::AssetManager;

namespace {

// The stores opened here belong to the whole process and not to this object. The constructor
// therefore points them to the test's folder, and the destructor sets them back for the next test.
class DeviceFiles : public testing::Test {
 protected:
    // The process number keeps test programs that run at the same time out of each other's
    // folders. It is declared before the other members because the constructor opens the stores in
    // it.
    const std::string folder = testing::TempDir() + "startup-" + std::to_string(::getpid());
    DeviceFiles() {
        restart();
        platform::takeLostFile();  // discards the name of a file that was lost before
    }
    ~DeviceFiles() override {
        // A test may have chosen another kind of phone, which would otherwise remain for later
        // tests.
        platform::Phone::setKind(platform::Phone::ios);
        // A handler set by a test refers to local variables of that test, so it must not outlive
        // it.
        platform::Phone::onCall({});
        // The store is opened elsewhere before the folder is deleted, so that it no longer points
        // to a file in there.
        platform::KeyValueStore::open("");
        std::filesystem::remove_all(folder);
    }
    // Plays a new start of the game. The credentials are not touched, since they belong to the
    // computer and outlast the game.
    void restart() {
        platform::KeyValueStore::open(folder + "/settings.json");
        platform::Secrets::open(folder, keyring);
        platform::GameUtil::openConfigFile(folder);
    }
    // Stands for the computer's credential store.
    std::map<std::string, std::string> credentials;
    // While this is set, reading gives no value and writing reports failure, as with a credential
    // store that cannot be opened.
    bool isLocked = false;
    // Reading an unknown name gives an empty secret and also adds an empty entry to `credentials`.
    // A test that finds the map empty has therefore shown that an unlocked store was not even
    // asked.
    const platform::Keyring keyring{
        [this](const std::string& name) { return isLocked ? std::nullopt : std::optional(credentials[name]); },
        [this](const std::string& name, const std::string& secret) {
            // The return value tells the caller whether the secret was kept, so a locked store
            // must not change the map.
            if (!isLocked) credentials[name] = secret;
            return !isLocked;
        }};
    // A file that cannot be read gives an empty text, so a missing file and an empty one look the
    // same to the tests.
    std::string read(const std::string& file) { return engine::Files::readPath(folder + "/" + file).value_or(""); }
    // Logs in as a guest and takes the user id from the answer. The callback writes to a local
    // variable, so it has to run before login() returns. Comparing two results shows whether the
    // phone's account survived a restart.
    static std::string phoneUserId() {
        std::string userId;
        platform::Phone::login("loginGuest", [&](auto&, const platform::Phone::Account& account) { userId = account.userId; });
        return userId;
    }
    // The temporary stream is closed at the end of the statement, so the text is in the file
    // before the next line reads it.
    void write(const std::string& file, const std::string& text) { std::ofstream(folder + "/" + file) << text; }
};

using AccountStorage = DeviceFiles;
using ClientLog = DeviceFiles;
using StoreLogin = DeviceFiles;
using UpdateDialog = DeviceFiles;

// --- accounts on this device

TEST_F(AccountStorage, EncryptsPasswordsAndTokens) {
    AccountFile::write({{"userId", 7}, {"password", "tulip-77"}, {"gameToken", "0badcafe"}, {"newsVersion", 3}});
    AccountFile::setServerIdOf("userId", 2);  // this user of the store is named like a key of the file
    // This second change names only the email address. The checks below show that password, token
    // and news version of the first change are still there.
    AccountFile::write({{"email", "ada@vosk.example"}});
    // Without this, the values could come from memory and would prove nothing about the file.
    restart();
    json account = AccountFile::read();
    EXPECT_EQ(AccountFile::getUserId(), 7);
    EXPECT_EQ(AccountFile::getGameToken(), "0badcafe");
    EXPECT_EQ(AccountFile::getServerIdOf("userId"), 2);
    EXPECT_EQ(account["password"], "tulip-77");
    EXPECT_EQ(account["newsVersion"], 3) << "other keys of the file are kept";
    // Searching for a part of the password also finds it if it is stored in a longer text.
    EXPECT_EQ(read("account.json").find("tulip"), std::string::npos);
    EXPECT_EQ(read("account.json").find("0badcafe"), std::string::npos);
    // The comparison is exact: the owner may read and write the key, and any further right for the
    // group or for others fails the test.
    auto rights = std::filesystem::status(folder + "/key").permissions();
    EXPECT_EQ(rights, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
}

// A file with a readable password is accepted as it is. The change that follows concerns only the
// server id, and yet the password is no longer readable in the file afterwards, so a write
// encrypts the old values too.
TEST_F(AccountStorage, EncryptsAPlainFileWithTheNextChange) {
    write("account.json", R"({"userId": 7, "password": "tulip-77"})");
    restart();
    EXPECT_EQ(AccountFile::read()["password"], "tulip-77");
    AccountFile::write({{"serverId", 1}});
    EXPECT_EQ(read("account.json").find("tulip"), std::string::npos);
}

// Goes through three files and five kinds of damage, one file at a time. Each round must end with
// the former contents on disk, byte for byte, because the next round starts from them.
TEST_F(AccountStorage, RestoresAnyOneFileThatIsDamagedOrMissing) {
    namespace fs = std::filesystem;
    AccountFile::write({{"userId", 7}, {"password", "tulip-77"}, {"gameToken", "0badcafe"}});
    const json account = AccountFile::read();
    const std::string user = phoneUserId();
    for (const std::string file : {"account.json", "settings.json", "key"})
        for (const char* damage : {"empty", "half", "other", "folder", "gone"}) {
            // The whole text is read before the file is removed, since it is needed for the half
            // file and for the comparison at the end.
            std::string path = folder + "/" + file, whole = read(file), what = damage;
            // Removing comes first for all kinds: a folder cannot be created where a file lies,
            // and for "gone" nothing more is needed.
            fs::remove(path);
            if (what == "empty") write(file, "");
            if (what == "half") write(file, whole.substr(0, whole.size() / 2));
            // An empty list is valid JSON but holds no keys, so it shows that being able to parse
            // the file is not enough.
            if (what == "other") write(file, "[]");
            if (what == "folder") fs::create_directory(path);  // a folder instead of the file
            restart();
            EXPECT_EQ(AccountFile::read(), account) << file << " " << damage;
            EXPECT_EQ(phoneUserId(), user) << file << " " << damage;
            EXPECT_EQ(read(file), whole) << file << " " << damage;
        }
    // Everything came back, so no file may have been reported as lost in any round.
    EXPECT_EQ(platform::takeLostFile(), "");
}

// Finds damage that leaves the length and most of the text intact. A reader that accepts whatever
// still parses would return a slightly different account here.
TEST_F(AccountStorage, RestoresAnyOneFileWithAFlippedBit) {
    AccountFile::write({{"userId", 7}, {"password", "tulip-77"}, {"gameToken", "0badcafe"}});
    const json account = AccountFile::read();
    const std::string user = phoneUserId();
    for (const std::string file : {"account.json", "settings.json", "key"}) {
        const std::string whole = read(file);
        for (size_t at = 0; at < whole.size(); at += 5) {
            std::string damaged = whole;
            // The shift comes after the remainder, so position 0 flips bit 0, position 5 flips bit
            // 5 and position 10 flips bit 3. Since 5 and 7 have no common divisor, the lowest
            // seven bits take turns in a file that is long enough.
            damaged[at] ^= char(1 << at % 7);
            write(file, damaged);
            restart();
            // These checks stop the test at the first difference, because the following positions
            // would start from a file that was not restored.
            ASSERT_EQ(AccountFile::read(), account) << file << " " << at;
            ASSERT_EQ(phoneUserId(), user) << file << " " << at;
            ASSERT_EQ(read(file), whole) << file << " " << at;
        }
    }
}

TEST_F(AccountStorage, LoadsGuestAccountsWithoutTheCredentialStore) {
    // The empty email address marks an account whose password was not typed by a player, so its
    // secrets have to load without the credential store.
    AccountFile::write({{"userId", 7}, {"email", ""}, {"password", "made up"}, {"gameToken", "0badcafe"}});
    const json account = AccountFile::read();
    const std::string user = phoneUserId();
    EXPECT_TRUE(credentials.empty()) << "a guest needs no credential store";
    // From here on the store refuses everything, and the account must load from the folder alone.
    isLocked = true;
    restart();
    EXPECT_EQ(AccountFile::read(), account);
    EXPECT_EQ(phoneUserId(), user);
}

TEST_F(AccountStorage, LoadsTypedPasswordsOnlyWithTheCredentialStore) {
    AccountFile::write({{"userId", 7}, {"email", "ada@vosk.example"}, {"password", "tulip-77"}, {"gameToken", "0badcafe"}});
    // Keeps the secrets of the first computer, to bring them back further down.
    auto home = credentials;
    credentials.clear();  // as if the folder were on another computer
    restart();
    // Only the typed password depends on the credential store. The email address and the token
    // still load, so the player stays known.
    EXPECT_EQ(AccountFile::getText("password"), "");
    EXPECT_EQ(AccountFile::getText("email"), "ada@vosk.example");
    EXPECT_EQ(AccountFile::getGameToken(), "0badcafe");
    // This change is saved while the password cannot be read. It must keep the sealed password
    // instead of replacing it with an empty one, which the next restart proves with the old
    // credentials.
    AccountFile::write({{"newsVersion", 3}});
    credentials = home;
    restart();
    EXPECT_EQ(AccountFile::getText("password"), "tulip-77") << "readable again on the first computer";
    // Now the other case: the old secret stays away, and a password typed again has to be sealed
    // with a secret that this computer has.
    credentials.clear();
    restart();
    AccountFile::write({{"password", "tulip-77"}});  // the player types the password again
    restart();
    EXPECT_EQ(AccountFile::getText("password"), "tulip-77");
}

// Earlier versions had a single key. If it was in the credential store, the file `key` contained its name there.
TEST_F(AccountStorage, LoadsAccountsOfEarlierVersions) {
    using platform::Secrets::seal, platform::Secrets::PLAYER;
    // Sealing also puts a secret into the credential store, and the next line takes its name from
    // there.
    std::string password = seal(PLAYER, "password", "made up"), token = seal(PLAYER, "phoneToken", "0badcafe");
    std::string name = credentials.begin()->first;
    // Removes what belongs to the present layout, so that only the single key of the old one
    // remains.
    for (const char* file : {"keyring", "keyring.copy", "key.copy"}) std::filesystem::remove(folder + "/" + file);
    write("key", "in the credential store\n" + name + "\n");
    write("account.json", json{{"userId", 7}, {"email", ""}, {"sealed", {{"password", password}}}}.dump());
    write("settings.json", json{{"phoneUserId", "1234"}, {"phoneToken", token}}.dump());
    restart();
    // The first reading still has the credential store, as a player has when the new version
    // starts for the first time.
    EXPECT_EQ(AccountFile::getText("password"), "made up");
    EXPECT_EQ(phoneUserId(), "1234");
    AccountFile::write({{"newsVersion", 3}});  // as every login writes to the file
    // After one change of the account file, the secrets of both files must load without the store,
    // since this account has no typed password.
    isLocked = true;
    restart();
    EXPECT_EQ(AccountFile::getText("password"), "made up");
    EXPECT_EQ(phoneUserId(), "1234");
}

TEST_F(AccountStorage, SavesANewAccountWhenTheFolderBecomesWritable) {
    std::filesystem::remove_all(folder);
    // A plain file now has the folder's name, so nothing can be created below it until that file
    // is removed.
    std::ofstream(folder) << "no folder can lie here";
    restart();
    AccountFile::write({{"userId", 7}, {"password", "tulip-77"}});
    // The login works although nothing can be saved, and its user must be the same after the later
    // restart.
    const std::string user = phoneUserId();
    // Tells the caller that the account exists only in memory so far.
    EXPECT_FALSE(AccountFile::isKept());
    std::filesystem::remove(folder);
    // Writes everything that had to wait and reports success. The folder itself is gone at this
    // point, so it has to be created again as well.
    EXPECT_TRUE(platform::writeWaiting());
    restart();
    EXPECT_EQ(AccountFile::getText("password"), "tulip-77");
    EXPECT_EQ(phoneUserId(), user);
}

// An account file that nobody can read is not thrown away. It stays in place until the player asks
// for a new account, and then it gets another name, so its contents are still there.
TEST_F(AccountStorage, KeepsAnUnreadableFileAndRenamesItForANewAccount) {
    std::string aside = "account.damaged.json";
    // The first text is cut off and does not parse, the second one parses but is no object.
    for (const char* damaged : {"{\"userId\": 7", "[]"}) {
        write("account.json", damaged);
        // The copy is damaged in the same way, since the account would otherwise be restored from
        // it.
        write("account.copy.json", damaged);
        // The second start shows that the first one did not overwrite the file with an empty
        // account.
        for (int start = 0; start < 2; ++start) {
            restart();
            EXPECT_EQ(AccountFile::getUserId(), 0);
            // The user id is 0 as on a new device, but the unreadable file still counts as an
            // account in use. The two cases must remain distinguishable.
            EXPECT_TRUE(AccountFile::isUsed());
            EXPECT_EQ(read("account.json"), damaged);
        }
        AccountFile::startNew();
        EXPECT_FALSE(AccountFile::isUsed());
        AccountFile::write({{"userId", 8}});
        EXPECT_EQ(read(aside), damaged);
        // Gives the full path of the renamed file and not the name of the account file.
        EXPECT_EQ(platform::takeLostFile(), folder + "/" + aside);
        aside = "account.damaged-2.json";  // the second damaged file does not replace the first
    }
}

// Each row gives a text and the message expected for it, where an empty message means that the
// text is accepted. The rows lie close to the limits: two underscores in a row pass and three do
// not, and 5 characters are too few while 39 are too many.
TEST(LoginTipDialog, ExplainsInvalidEmailAddressesAndPasswords) {
    const struct {
        const char *text, *fault;
    } accounts[] = {
        {"", "账号不能为空"},
        {"a@b.c", "账号长度太短"},
        {"ada@vosk.example", ""},
        {"a.b-c_d+e@mail.vosk.example", ""},
        {"john__doe@mail.com", ""},
        {"john___doe@mail.com", "账号格式不符合,请重新输入您的账号"},
        {"ada.lovelace@a-very-long-domain.example", "账号长度太长"},
        {"adä@vosk.example", "账号不满足邮箱格式"},
        {"ada@vosk", "账号格式不符合,请重新输入您的账号"},
        {"ada @vosk.example", "账号格式不符合,请重新输入您的账号"},
    };
    for (auto& [text, fault] : accounts) EXPECT_EQ(LoginTipDialog::checkAccount(text), fault) << text;
    EXPECT_EQ(LoginTipDialog::checkKnownAccount("ada..@vosk.example"), "") << "a known account is checked less strictly";
    EXPECT_EQ(LoginTipDialog::checkPassword("пароль"), "密码只能是字母和数字");
    // Five characters are too short for a password too, and the message is the same as for an
    // account.
    EXPECT_EQ(LoginTipDialog::checkPassword("tulip"), "账号长度太短");
    EXPECT_EQ(LoginTipDialog::checkPassword("tulip-77"), "");
}

TEST_F(StoreLogin, RestartsTheGameWhenThePlayerChangesTheAccount) {
    using namespace platform;
    std::vector<std::string> asked;
    Phone::setKind(Phone::android);
    // Keeps the part of the name after the last dot. For a name without a dot, rfind gives npos,
    // and adding 1 makes it 0, so the whole name is kept.
    Phone::onCall([&](const std::string& method, auto&) { asked.push_back(method.substr(method.rfind('.') + 1)); });
    PhoneLogin::channelKitInterface("login", false);
    // The first login must not restart the game. Only the login that comes after it does.
    EXPECT_EQ(asked, std::vector<std::string>{"login"});
    ChannelKitProxy::login();  // as if the player changed the account in the store's own window
    EXPECT_EQ(asked, (std::vector<std::string>{"login", "login", "restartGame"}));
    // The account file must already hold the new name when the game restarts.
    EXPECT_EQ(AccountFile::read()["displayName"], PhoneLogin::displayName());
}

// --- updates

TEST_F(UpdateDialog, OpensOnlyHttpsAndStoreAddresses) {
    using platform::Phone::Dialog;
    std::vector<std::string> opened;
    platform::Phone::Window window;
    // Confirms each dialog at once, so an address that is not opened was refused by the code and
    // not by the player.
    window.show = [](const Dialog& dialog) { dialog.confirmed(); };
    window.browse = [&](const std::string& address) { opened.push_back(address); };
    platform::Phone::setWindow(window);
    // Collects what is reported while the addresses are tried, for the last check of this test.
    Complaints complaints;
    for (const char* address : {"https://vosk.example/get?a=1", "itms-apps://vosk.example/app/id7", "market://details?id=vosk",
                                "file:///tmp/game.desktop", "/tmp/game.desktop", "http://vosk.example/get",
                                "HTTPS:/tmp/game.desktop", " https://vosk.example", "https://vosk.example/\n-x", ""})
        platform::Phone::call("setStrongUpdateDialog", {{"title", "Update"}, {"message", "Now?"}, {"updateUrl", address}});
    // The window's functions refer to local variables, so the window is replaced before they go
    // out of scope.
    platform::Phone::setWindow({});
    // Three of the ten addresses pass. The others show that the beginning must match exactly:
    // `HTTPS:/tmp/game.desktop` lacks a slash, another address begins with a space, and one has a
    // correct beginning but contains a line break.
    EXPECT_EQ(opened, (std::vector<std::string>{"https://vosk.example/get?a=1", "itms-apps://vosk.example/app/id7",
                                                "market://details?id=vosk"}));
    EXPECT_NE(complaints.take(), "");
}

// A parser that calls itself for each level would run out of stack at 100000 brackets. The deep
// value has to be dropped without a crash, while three levels still load as usual.
TEST(LooseJson, IgnoresDeeplyNestedValues) {
    std::string deep(100000, '['), end(100000, ']');
    EXPECT_EQ(readServerStatus(R"({"data": {"status": 1, "En": )" + deep + end + "}}").closed, 0);
    EXPECT_EQ(LooseJson::parse(R"({"data": )" + deep + end + "}")["data"].elements().size(), 0u);
    EXPECT_EQ(LooseJson::parse(R"({"data": {"status": [[["x"]]]}})")["data"]["status"].elements().size(), 1u);
}

// Compares the versions number by number and not as text, so 1.2.10 is newer than 1.2.9. A higher
// first or second number needs the store, a higher third number alone needs a hot update. An older
// or an empty version changes nothing.
TEST(LoginCheck, ChoosesStoreOrHotUpdateByComparingVersions) {
    const struct {
        const char *version, *installed;
        LoginCheck::Kind kind;
    } cases[] = {
        {"1.3.0", "1.2.9", LoginCheck::STORE_UPDATE}, {"2.2.4", "1.2.4", LoginCheck::STORE_UPDATE},
        {"1.2.10", "1.2.9", LoginCheck::HOT_UPDATE},  {"1.2.4", "1.2.4", LoginCheck::NO_UPDATE},
        {"1.2.4", "1.3.0", LoginCheck::NO_UPDATE},    {"", "1.2.4", LoginCheck::NO_UPDATE},
    };
    for (auto& [version, installed, kind] : cases)
        EXPECT_EQ(LoginCheck::checkStrongUpdate(version, installed), kind) << version << " " << installed;
}

// Makes a new Ed25519 key for each object, so two signers never accept each other's signatures.
struct Signer {
    std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key{EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519"), EVP_PKEY_free};
    std::string publicKey() const {
        std::unique_ptr<BIO, decltype(&BIO_free)> pem(BIO_new(BIO_s_mem()), BIO_free);
        PEM_write_bio_PUBKEY(pem.get(), key.get());
        char* text;
        // The text belongs to the memory BIO and has no terminating zero. It is copied with its
        // size into the result before the BIO is freed.
        long size = BIO_get_mem_data(pem.get(), &text);
        return {text, size_t(size)};
    }
    std::string sign(const std::string& text) const {
        std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
        // An Ed25519 signature has exactly 64 bytes.
        std::string signature(64, 0);
        size_t size = signature.size();
        // No digest is named because Ed25519 does its own hashing. For the same reason the text is
        // signed in a single call and not piece by piece.
        EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get());
        EVP_DigestSign(context.get(), reinterpret_cast<unsigned char*>(signature.data()), &size,
                       reinterpret_cast<const unsigned char*>(text.data()), text.size());
        return signature;
    }
};

TEST(AssetManager, RefusesAssetListsWithWrongSignaturesOrPaths) {
    Signer publisher, other;
    // Signs with the given signer but always checks with the publisher's key, so passing `other`
    // produces a signature that is well formed and wrong. The result is the number of accepted
    // files.
    auto read = [&](const std::string& list, const Signer& signer, const std::string& version = "1.2.5") {
        return AssetManager::readList(list, signer.sign(list), publisher.publicKey(), version).size();
    };
    // The first file is always acceptable. A bad second path must give 0 and not 1, which shows
    // that the whole list is refused and not just one entry.
    auto list = [](const std::string& path) {
        return json{{"version", "1.2.5"}, {"files", {{"texts/a.mo", "00"}, {path, "00"}}}}.dump();
    };
    EXPECT_EQ(read(list("sheets/city-2.png"), publisher), 2u);
    EXPECT_EQ(read(list("sheets/city-2.png"), other), 0u) << "another signature";
    // The signature is right here, but the list names version 1.2.5 and 1.2.6 is asked for.
    EXPECT_EQ(read(list("sheets/city-2.png"), publisher, "1.2.6"), 0u) << "an old list under a new version";
    // Covers paths that lead upwards, absolute ones, a folder without a file, hidden files,
    // backslashes, a folder that is not for assets, and no path.
    for (const char* path : {"../account.json", "texts/../../account.json", "/etc/passwd", "texts", "texts/", "texts/.hidden",
                             "texts\\..\\x", "keys/a", ""})
        EXPECT_EQ(read(list(path), publisher), 0u) << path;
    // A correct signature does not help a list without version and files.
    EXPECT_EQ(read("{}", publisher), 0u);
}

// --- the server's side of an account

struct AccountServer : DeviceFiles {
    // The fixture's folder already has its name at this point, because base classes are
    // initialized first.
    server::World world{folder + "/server"};
    // Calls the handler directly and commits afterwards, so each request sees the results of the
    // one before. The route must exist, since the result of find() is used without a check.
    json ask(const std::string& method, const std::string& path, std::map<std::string, std::string> form) {
        auto reply = (*server::Route::find(method, path))(world, {method, path, std::move(form)});
        world.commit();
        return json::parse(reply.body);
    }
};

TEST_F(AccountServer, AcceptsOnlyCorrectPasswordsAndTheNewestToken) {
    json guest = ask("POST", "/register", {{"guest", "true"}});
    std::string id = std::to_string(int64_t(guest["data"]["user"]["id"])), password = guest["data"]["user"]["password"];
    // This reference is kept over the following requests, so the checks at the end see what those
    // requests changed.
    server::Player& player = *world.editPlayer(guest["data"]["user"]["id"]);
    EXPECT_TRUE(server::hasToken(player, std::string(guest["data"]["token"])));

    EXPECT_EQ(ask("GET", "/login", {{"id", id}, {"password", "guess"}})["result"], 3009);
    EXPECT_EQ(ask("PUT", "/bind",
                  {{"id", id}, {"password", "guess"}, {"email", "ada@vosk.example"}, {"newPassword", "tulip-77"}})["result"],
              3009);
    // Binding needs the password that the server made for the guest, and from then on the new one
    // counts.
    EXPECT_EQ(ask("PUT", "/bind",
                  {{"id", id}, {"password", password}, {"email", "ada@vosk.example"}, {"newPassword", "tulip-77"}})["result"],
              0);
    // The address differs from the bound one only in capital letters and is refused as taken.
    EXPECT_EQ(ask("POST", "/register", {{"email", "Ada@Vosk.example"}, {"password", "another"}})["result"], 3003);
    // The password is right for another player, but an unknown address has its own result, 3004
    // instead of 3009.
    EXPECT_EQ(ask("GET", "/login", {{"email", "eve@vosk.example"}, {"password", "tulip-77"}})["result"], 3004);
    json again = ask("GET", "/login", {{"email", "Ada@vosk.example"}, {"password", "tulip-77"}});
    EXPECT_EQ(again["data"]["user"]["id"], guest["data"]["user"]["id"]);
    EXPECT_FALSE(server::hasToken(player, std::string(guest["data"]["token"]))) << "each login replaces the former token";
    // The server's record of the player must not contain the password in readable form.
    EXPECT_EQ(player.SerializeAsString().find("tulip"), std::string::npos);
}

TEST_F(AccountServer, AcceptsPhoneUsersOnlyWithTheirFirstToken) {
    std::map<std::string, std::string> form{{"sdk", "quorvane"}, {"channelUserId", "9"}, {"token", "first"}};
    // The first request creates the user and the second one finds it, because the store's name,
    // its user id and the token are the same.
    json first = ask("GET", "/login", form), second = ask("GET", "/login", form);
    EXPECT_EQ(first["data"]["user"]["id"], second["data"]["user"]["id"]);
    // Only the token changes, so the refusal cannot have another reason.
    form["token"] = "guess";
    EXPECT_EQ(ask("GET", "/login", form)["result"], 3008);
}

// --- the log

TEST_F(ClientLog, IsInChineseAndRemovesSeparatorsFromPlayerNames) {
    platform::Telemetry::open(folder);
    msg::UserInfo info;
    // The name contains the characters that separate the fields of a log line. Each becomes one
    // space: `],` gives two and `[` gives one, so the name cannot end its field early.
    info.set_name("Ada],用户[1");
    UserData::setUserInfoData(info);
    LogProxy::init4Launch();
    // The end lies 5 seconds in the past, and the log must show a remaining time of 0 instead of a
    // negative one.
    LogProxy::sendLog(LogProxy::TROOP, {{"troop_name", std::vector<rules::Amount>{{1, 200}, {2, 50}}}, {"endtime_up", -5}});
    LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 4, 3);
    LogProxy::sendGuideFunnelLog(1035);  // logs nothing: the tutorial itself logs this step
    LogProxy::sendGuideFunnelLog(1002);
    std::string lines = read("events.log"), first = lines.substr(0, lines.find('\n'));
    // Four calls leave two lines. The troop comes first, so its fields are looked for in the first
    // line alone.
    EXPECT_EQ(std::count(lines.begin(), lines.end(), '\n'), 2) << lines;
    EXPECT_NE(first.find("玩家名称[Ada  用户 1],开始建造部队:轻型坦克[200],"), std::string::npos) << first;
    EXPECT_NE(first.find(",剩余时间[0],"), std::string::npos) << first;
    EXPECT_NE(lines.find("步骤[4登录账号],状态[0],错误[SDK账号检查失败]"), std::string::npos) << lines;
}

}  // namespace
