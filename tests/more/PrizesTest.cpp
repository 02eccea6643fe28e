#include "rules/Prizes.h"

#include <gmock/gmock.h>

#include <set>

#include "rules/Quiz.h"

using namespace rules;

TEST(Prizes, EachLotIsDrawnAsOftenAsItWeighs) {
    const std::vector<Lot> lots{{0, 1}, {30, 2}, {0, 3}, {70, 4}};
    std::vector<int> drawn(lots.size());
    for (int step = 0; step < 100; ++step) ++drawn[drawLot(lots, (step + .5) / 100)];
    EXPECT_THAT(drawn, testing::ElementsAre(0, 30, 0, 70));
    EXPECT_EQ(drawLot(lots, 0), 1u);
}

TEST(Prizes, EveryCityHasAFullWheelWithAChestOnIt) {
    for (int mode : {CASINO_NORMAL, CASINO_HIGH})
        for (int level = 1; level <= 21; ++level) {
            const auto& cells = casinoBoards(mode).at(level).cells;
            EXPECT_EQ(cells.size(), size_t(CASINO_CELLS));
            EXPECT_TRUE(std::ranges::any_of(cells, [](const Lot& cell) { return !cell.id && cell.weight; })) << level;
        }
}

TEST(Prizes, EveryQuestionHasFourDifferentAnswersAndOneIsRight) {
    EXPECT_GE(int(quiz.size()), questionsOfAContest());
    for (const auto& [id, question] : quiz) {
        EXPECT_EQ(std::set(question.answers.begin(), question.answers.end()).size(), size_t(QUIZ_ANSWERS)) << id;
        EXPECT_TRUE(question.right >= 1 && question.right <= QUIZ_ANSWERS) << id;
    }
}
