// Which parts of a web page the game shows as news, and which pictures it loads.
#include "game/News/WebPage.h"

#include <gtest/gtest.h>

TEST(WebPage, ShowsTextAndPicturesButNoScriptsOrBrokenTags) {
    // A list item starts with a bullet and stays one block even with a paragraph inside it, and
    // the cells of a table row are joined with a space. Line breaks in the text become single
    // spaces. The comment and the script leave nothing behind, although the script contains `<b`
    // and `<p>`.
    std::vector<WebBlock> expected{{WebBlock::title, "War & Peace"},   {WebBlock::paragraph, "Come and see."},
                                   {WebBlock::picture, "a b.png"},     {WebBlock::paragraph, "• one — two & Müller…"},
                                   {WebBlock::paragraph, "• three"},   {WebBlock::subtitle, "Prizes"},
                                   {WebBlock::paragraph, "Gold 100"},  {WebBlock::paragraph, "Food 5"},
                                   {WebBlock::paragraph, "Good luck!"}};
    EXPECT_EQ(
        readWebPage(
            "<title>x</title><H1 class=a>War &amp; Peace</H1><!-- <p>no</p> --><script>if (a<b) go('<p>')</SCRIPT>"
            "<p>Come\n and <b>see</b>.</p><img alt='' src=\"a b.png\"/><ul><li>one &mdash; two & M&uuml;ller&#x2026;</li>"
            "<li> <p>three</p></li></ul>"
            "<section><h5>Prizes</h5><table><tr><th>Gold</th><td>100</td></tr><tr><th>Food</th><td>5</td></tr></table></section>"
            "<section>Good luck!"),
        expected);
    // Ends in the middle of tags, comments, attributes and character codes, or gives codes that
    // are no characters. Reading must come to an end and return at most one block.
    for (const char* broken : {"", "<", "<>", "<p", "<!--", "<script>never closed", "<img src=", "<img src='>", "&", "&;", "&#;",
                               "&#xd800;", "&#99999999999;"})
        EXPECT_LE(readWebPage(broken).size(), 1u) << broken;
}

TEST(WebPage, LoadsPicturesOnlyFromItsOwnSite) {
    const std::string page = "https://news.example/n1/index.html";
    // The first two rows differ by the slash: without it, the address starts from the folder `n1`,
    // with it from the root of the site. The host must match as a whole, since `news.example.evil`
    // merely begins with the right name. Refused addresses give an empty text.
    const std::pair<const char*, const char*> cases[] = {{"a.png", "https://news.example/n1/a.png"},
                                                         {"/a.png", "https://news.example/a.png"},
                                                         {"https://news.example/a.png", "https://news.example/a.png"},
                                                         {"https://news.example.evil/a.png", ""},
                                                         {"//evil/a.png", ""},
                                                         {"file:///etc/passwd", ""},
                                                         {"a.png\r\nHost: evil", ""}};
    for (auto [given, resolved] : cases) EXPECT_EQ(resolveAddress(page, given), resolved) << given;
}
