/*
 * Checks the authored pairs of presenter and attribute classes in both directions: from a
 * presenter to its attribute and back to the same presenter, which fails if two rows share an
 * attribute.
 */
#include "data/user/presenters/UserPresenterRepository.h"

#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {
namespace {

using UserPresenterRepositoryTest = EngineTest;

TEST_F(UserPresenterRepositoryTest, EachAttributeLeadsBackToItsPresenterAndOtherClassesFail) {
    const auto repository = Resources::Load<UserPresenterRepository>("UserPresenterRepository");
    for (const auto& row : repository->GetUserPresenterConfigs()) {
        const TypeInfo& presenter = UserPresenterRepository::GetTypeByName(row.userPresenterType);
        EXPECT_EQ(repository->GetUserPresenterOfType(repository->GetUserAttributeOfType(presenter)).Name(),
                  presenter.Name());
        // A presenter is no attribute, so this lookup must throw.
        EXPECT_ANY_THROW(repository->GetUserPresenterOfType(presenter));
    }
}

}  // namespace
}  // namespace dezaz::data
