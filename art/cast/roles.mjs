// The people on the role cards. `behind`, `wears`, `onHead` and `holds` are drawn in this order, between the layers of
// the face; `setting` is the sky and what stands before it.
import * as scenery from './scenery.mjs';
import * as w from './wardrobe.mjs';

const skins = { light: 'f1c3a5', warm: 'c68e7a', tan: 'b98e6a', dark: 'a36b4f' };
const [black, brown, ginger, blond, white] = ['2c1b18', '724133', 'a55728', 'd6b370', 'e4e2ee'];

const person = (skin, hairColor, clothesColor, [eyes, eyebrows, mouth], more) =>
  ({ skinColor: skins[skin], hairColor, clothesColor, eyes, eyebrows, mouth, clothes: 'tShirt', ...more });

// `icon(name, size)` gives a colour icon, centred on the origin.
export function roles(icon) {
  const held = (x, y, name, size, turn = 0, hand = 0) => w.holding(x, y, w.at(0, -size * 0.42, icon(name, size), 1, turn), hand);
  return {
    boss: person('light', black, '2a2046', ['wink', 'angry', 'laugh'], {
      side: 'dezaz', beard: 'chinMoustache', hair: 'undercut', wears: w.suit('#2a2046') + w.tie('#e6354a') + w.rose(), onHead: w.fedora('#2a2046', '#e6354a') + w.scar(),
      holds: w.holding(680, 790, w.revolver(w.gold), -76), setting: ['blood', scenery.moon, scenery.town('#3a0620')] }),
    magician: person('warm', black, '4a1a96', ['happy', 'raised', 'smile'], {
      side: 'dezaz', beard: 'moustacheTwirl', hair: 'undercut', behind: w.cape('#e6354a'), wears: w.suit('#4a1a96') + w.bowTie(w.gold), onHead: w.topHat('#241a4a', '#b046b8'),
      holds: [w.holding(640, 790, w.wand(), 6), w.holding(140, 830, w.cardFan('#fff'), -6)], setting: ['dusk', scenery.spotlight, scenery.curtains] }),
    negotiator: person('tan', brown, '7a1f3d', ['happy', 'raised', 'laugh'], {
      side: 'dezaz', hair: 'undercut', beard: 'chin', wears: w.suit('#7a1f3d', '#ffe9c4') + w.tie(w.gold), onHead: w.bowler('#3d1c2a', w.gold) + w.monocle(),
      holds: [held(130, 830, 'money-bag', 250), held(640, 830, 'scroll', 220, 10)], setting: ['blood', scenery.arches('#ffb84d')] }),
    bomber: person('light', ginger, '59502e', ['wide', 'angry', 'laugh'], {
      side: 'dezaz', hair: 'spiky', clothes: 'openJacket', wears: w.bandolier(), onHead: w.goggles() + w.plaster(268, 490, -20),
      holds: held(620, 850, 'bomb', 320), setting: ['blood', scenery.bricks, scenery.rays] }),
    dezaz: person('warm', black, '34304f', ['happy', 'angry', 'smile'], {
      side: 'dezaz', hair: 'undercut', beard: 'fullBeard', clothes: 'turtleNeck', wears: w.kerchief('#b3173c'), onHead: w.flatCap('#4d4870') + w.eyeMask('#241a4a'),
      holds: held(630, 800, 'dagger', 280, 135), setting: ['blood', scenery.bricks, scenery.spotlight] }),
    doctor: person('light', brown, 'f4f6ff', ['happy', 'happy', 'smile'], {
      side: 'city', hair: 'sideComed', rearHair: 'shoulderHigh', wears: w.suit('#f4f6ff', '#3fd0b4') + w.stethoscope(), onHead: w.headMirror(),
      holds: held(640, 810, 'syringe', 290, 130), setting: ['mint', scenery.pulse] }),
    detective: person('light', brown, 'c08a4a', ['happy', 'raised', 'smile'], {
      side: 'city', hair: 'undercut', beard: 'moustacheTwirl', wears: w.suit('#c08a4a') + w.tie('#1f5fa8'), onHead: w.fedora('#9a6632', '#3d1c0a'),
      holds: w.holding(630, 780, w.at(-24, -120, icon('magnifying-glass-tilted-left', 300), 1, 30)), setting: ['night', scenery.moon, scenery.town('#171347'), scenery.rain] }),
    professional: person('tan', black, '23433a', ['happy', 'angry', 'smile'], {
      side: 'city', hair: 'undercut', beard: 'chin', clothes: 'turtleNeck', wears: w.bandolier(), onHead: w.beanie('#23433a') + w.shades(),
      holds: w.holding(640, 780, w.rifle(), 2), setting: ['night', scenery.stars, scenery.town('#171347'), scenery.sight] }),
    psychiatrist: person('warm', white, '2f8f8a', ['happy', 'raised', 'smile'], {
      side: 'city', hair: 'bun', wears: w.suit('#2f8f8a', '#fff0cf'), onHead: w.spectacles('#7a1f3d'),
      holds: held(136, 840, 'clipboard', 270, -8), setting: ['dusk', scenery.spiral] }),
    diehard: person('dark', black, 'b8c2dc', ['happy', 'angry', 'laugh'], {
      side: 'city', beard: 'fullBeard', wears: w.armour('#b8c2dc'), onHead: w.helmet('#b8c2dc') + w.scar(),
      holds: w.at(590, 760, icon('shield', 360), 1, 8), setting: ['storm', scenery.bricks, scenery.rays] }),
    mayor: person('light', white, '1f3f8f', ['happy', 'happy', 'laugh'], {
      side: 'city', hair: 'sideComed', beard: 'moustacheTwirl', wears: w.suit('#1f3f8f') + w.sash('#2fb84a') + w.bowTie('#e6354a'), onHead: w.topHat('#1f3f8f', w.gold),
      holds: held(130, 800, 'key', 270, 135), setting: ['day', scenery.town('#8bb0e2', '#fff'), scenery.bunting] }),
    martyr: person('tan', black, 'f4f6ff', ['happy', 'angry', 'smile'], {
      side: 'city', hair: 'spiky', behind: w.wings(), wears: w.robe('#f4f6ff', '#e6354a'), onHead: w.headband('#e6354a') + w.halo(),
      holds: held(384, 900, 'heart-on-fire', 230), setting: ['dawn', scenery.rays, scenery.clouds] }),
    priest: person('light', white, 'fffaf0', ['humble', 'happy', 'smile'], {
      side: 'city', beard: 'longBeard', wears: w.robe('#fffaf0', w.gold), onHead: w.mitre('#fffaf0'),
      holds: [held(640, 830, 'candle', 270), w.at(110, 560, icon('dove', 200))], setting: ['night', scenery.arches('#6fd3ff'), scenery.spotlight] }),
    mason: person('warm', brown, '1f5fa8', ['wide', 'neutral', 'smile'], {
      side: 'city', hair: 'undercut', beard: 'chinMoustache', behind: w.hoodBack('#1f5fa8'), wears: w.robe('#1f5fa8', '#173f78') + w.medallion(), onHead: w.hoodFront('#1f5fa8'),
      holds: w.holding(650, 640, w.lantern()), setting: ['night', scenery.bricks, scenery.stars] }),
    gunner: person('light', ginger, 'a8622a', ['wink', 'raised', 'laugh'], {
      side: 'city', hair: 'sideComed', rearHair: 'longWavy', clothes: 'openJacket', wears: w.bandolier() + w.kerchief('#2f7df2'), onHead: w.rancherHat('#b5703a'),
      holds: w.holding(680, 790, w.revolver(), -72), setting: ['dawn', scenery.sun, scenery.hills('#e0925a', '#c46f3a'), scenery.cactus] }),
    citizen: person('light', brown, '2f9e55', ['happy', 'happy', 'laugh'], {
      side: 'city', hair: 'undercut', clothes: 'shirt', wears: w.apron('#fff0cf'), onHead: w.flatCap('#c08a4a'),
      holds: held(640, 820, 'baguette-bread', 300, -30), setting: ['day', scenery.sun, scenery.clouds, scenery.town('#8bb0e2', '#fff')] }),
    citizen2: person('tan', black, 'ec4899', ['happy', 'happy', 'smile'], {
      side: 'city', hair: 'sideComed', rearHair: 'longStraight', clothes: 'turtleNeck', wears: w.kerchief('#fff0cf'), onHead: w.at(530, 220, icon('blossom', 130)),
      holds: held(140, 850, 'bouquet', 300, 10), setting: ['day', scenery.clouds, scenery.hills('#8ccf6d', '#3f9a55')] }),
    wizard: person('warm', white, '5a1aa8', ['wide', 'angry', 'smile'], {
      side: 'independent', beard: 'longBeard', rearHair: 'longStraight', wears: w.robe('#5a1aa8', '#2fe0b0'), onHead: w.pointedHat('#5a1aa8'),
      holds: [w.holding(670, 800, w.staff('#2fe0b0'), 2), held(130, 860, 'crystal-ball', 230)], setting: ['spell', scenery.stars, scenery.spiral] }),
    writer: person('light', black, '24405e', ['happy', 'raised', 'smile'], {
      side: 'independent', hair: 'sideComed', rearHair: 'neckHigh', clothes: 'turtleNeck', wears: w.kerchief('#fff0cf'), onHead: w.beret('#7a1f3d') + w.eyeMask('#fffaf0'),
      holds: [held(640, 800, 'feather', 300, -20), held(140, 860, 'love-letter', 220, -10)], setting: ['amber', scenery.books] }),
    gamemaster: person('tan', black, '241a4a', ['happy', 'neutral', 'smile'], {
      side: 'neutral', hair: 'undercut', beard: 'fullBeard', wears: w.suit('#241a4a') + w.bowTie(w.gold), onHead: w.peakedCap('#3a2390', '#241a4a'),
      holds: w.holding(640, 800, w.gavel(), 8), setting: ['amber', scenery.rays, scenery.curtains] }),
  };
}

export const narrator = person('light', white, '6f3df0', ['happy', 'happy', 'smile'], {
  hair: 'sideComed', beard: 'moustacheTwirl', wears: w.suit('#6f3df0') + w.bowTie(w.gold), onHead: w.spectacles('#5a2c14') });

export const moods = {
  happy: { eyes: 'bow', eyebrows: 'happy', mouth: 'laugh' }, sad: { eyes: 'humble', eyebrows: 'sad', mouth: 'sad' },
  startled: { eyes: 'wide', eyebrows: 'sad', mouth: 'agape' }, asleep: { eyes: 'humble', eyebrows: 'neutral', mouth: 'agape' },
  talking: { eyes: 'wide', eyebrows: 'raised', mouth: 'laugh' },
};
