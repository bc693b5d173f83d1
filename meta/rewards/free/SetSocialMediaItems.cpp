/*
 * Fills a row from one configured page: its title, the address that its button opens, and a name
 * that tells its object from the others.
 */
#include "meta/rewards/free/SetSocialMediaItems.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/rewards/free/BtnOpenLink.h"

namespace dezaz::meta {

REFLECT(SetSocialMediaItems, title, btn)

void SetSocialMediaItems::Execute(const foundation::SocialMediaModel& model) {
    title->SetText(model.name);
    btn->link = model.url;
    GetObject().SetName("Link " + model.name);
}

}  // namespace dezaz::meta
