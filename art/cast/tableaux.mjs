// The last-move cards and the moderator's pictures: a setting, and what stands in it. `stand(person, x, y, scale)`
// puts the foot of a figure's shoulders at (x, y).
import { moods, narrator } from './roles.mjs';
import * as scenery from './scenery.mjs';
import * as w from './wardrobe.mjs';

const emptyHanded = (person, more) => ({ ...person, holds: [], ...more });

export function lastMoves(cast, stand, icon) {
  const man = (more) => emptyHanded(cast.citizen, { wears: '', onHead: '', ...more });
  const woman = (more) => emptyHanded(cast.citizen2, more);
  const put = (name, x, y, size, turn = 0) => w.at(x, y, icon(name, size), 1, turn);
  const posts = [[50, 470], [400, 470]].map(([x, y]) => w.slab(x - 8, y, 16, 170, w.gold) + w.disc(x, y, 18, w.gold)).join('');
  return {
    face_off: { emblem: 'performing-arts', setting: ['dusk', scenery.spiral],
      body: stand(man({ onHead: w.eyeMask('#e6354a') }), 122, 650, 0.44) + stand(woman({ onHead: w.eyeMask('#fffaf0') }), 330, 650, 0.44) +
        put('performing-arts', 225, 150, 170) + w.line('M130 130Q70 170 84 250m-24-26l24 28 26-24M368 250Q380 170 320 130m6 34l-8-36 36-4', '#fff', 11) },
    green_path: { emblem: 'four-leaf-clover', setting: ['day', scenery.sun, scenery.clouds, scenery.hills('#8ccf6d', '#3f9a55'), scenery.road('#b8f58a', '#fff')],
      body: put('deciduous-tree', 60, 330, 130) + put('evergreen-tree', 396, 320, 130) +
        stand(woman({ ...moods.happy, clothesColor: '147f3c', holds: w.holding(640, 810, w.at(0, -120, icon('four-leaf-clover', 280))) }), 215, 650, 0.5) },
    red_carpet: { emblem: 'balance-scale', setting: ['amber', scenery.road('#d11f3c', w.gold), scenery.spotlight, scenery.curtains],
      body: put('balance-scale', 225, 150, 150) + posts + stand(man({ ...moods.startled, onHead: w.sweat(), wears: w.suit('#34304f') + w.tie('#e6354a') }), 225, 650, 0.5) },
    beautiful_mind: { emblem: 'brain', setting: ['mint', scenery.rays, scenery.stars],
      body: put('light-bulb', 225, 120, 160) + put('puzzle-piece', 76, 210, 90, -20) + put('brain', 376, 210, 100, 12) +
        stand(man({ ...moods.talking, hair: 'spiky', clothesColor: '0b3286', onHead: w.spectacles(w.ink) }), 225, 650, 0.56) },
    identity_disclosure: { emblem: 'identification-card', setting: ['storm', scenery.bricks, scenery.spotlight],
      body: stand(emptyHanded(cast.dezaz, { ...moods.startled, onHead: w.sweat(), holds: w.holding(630, 830, w.at(0, -130, w.playingCard('#fff', icon('eye', 100)), 1.5), 8) }), 210, 650, 0.56) +
        w.at(-30, 30, w.eyeMask('#241a4a'), 0.5, -10) + w.at(250, 10, w.flatCap('#4d4870'), 0.3, 22) },
    insomnia: { emblem: 'owl', setting: ['night', scenery.stars, scenery.moon, scenery.town('#171347')],
      body: put('owl', 80, 130, 120) + stand(man({ eyes: 'wide', eyebrows: 'sad', mouth: 'sad', clothesColor: '6fa8f0',
        onHead: w.nightcap('#2f7df2') + w.line('M268 458q40 24 80 0M420 458q40 24 80 0', '#7a4d9a', 10, 0.6), holds: w.holding(140, 840, w.at(0, -90, icon('hot-beverage', 240))) }), 225, 650, 0.56) },
    silence_of_lambs: { emblem: 'ewe', setting: ['dusk', scenery.stars, scenery.moon, scenery.hills('#5a2a99', '#37197a')],
      body: stand(woman({ ...moods.startled, mouth: 'sad', onHead: w.gag() }), 225, 620, 0.56) + put('ewe', 90, 570, 190) + put('ewe', 360, 580, 170) },
  };
}

export function scenes(cast, stand, icon) {
  const put = (name, x, y, size, turn = 0) => w.at(x, y, icon(name, size), 1, turn);
  const trio = (people, change = {}) => [[1, 140, 0.38], [2, 580, 0.38], [0, 360, 0.46]].map(([index, x, scale]) => stand({ ...people[index], ...change }, x, 484, scale)).join('');
  const solo = (person, more, x = 360) => stand({ ...person, ...more }, x, 484, 0.48);
  const raising = (name) => w.holding(660, 640, w.at(0, -130, icon(name, 260)));
  const dezaz = [cast.boss, cast.magician, cast.negotiator];
  const city = [cast.doctor, cast.citizen, cast.gunner];
  const people = [cast.citizen, cast.citizen2, cast.psychiatrist];
  const day = ['day', scenery.sun, scenery.clouds, scenery.town('#8bb0e2', '#fff')];
  const night = ['night', scenery.stars, scenery.moon, scenery.town('#171347')];
  const defeat = ['storm', scenery.town('#171a33', '#59618a'), scenery.rain];
  const beaten = { ...moods.sad, holds: [] };
  const bars = w.line([60, 180, 300, 420, 540, 660].map((x) => `M${x} 0V480`).join('') + 'M0 50H720', '#23263f', 16);
  const sleepers = trio(people, { ...moods.asleep, holds: [], onHead: w.nightcap('#2f7df2') }) + put('zzz', 520, 90, 110);
  return {
    game_start: { setting: ['dusk', scenery.stars, scenery.town('#37197a')], body: trio([cast.boss, cast.doctor, cast.wizard]) },
    giving_cards: { setting: ['night', scenery.rays, scenery.curtains],
      body: solo(narrator, { holds: [w.holding(90, 780, w.at(0, 0, w.cardFan('#4a2db0'), 1.4), -14), w.holding(680, 780, w.at(0, 0, w.cardFan('#4a2db0'), 1.4), 14)] }) },
    speaking: { setting: day, body: solo(cast.citizen2, { ...moods.talking, holds: w.holding(620, 780, w.at(0, -90, icon('microphone', 260), 1, -70)) }, 300) + put('speech-balloon', 550, 140, 190) },
    defense: { setting: ['amber', scenery.arches('#ffe2a0'), scenery.spotlight], body: solo(cast.citizen, { ...moods.startled, holds: [], onHead: w.sweat() }, 280) + put('balance-scale', 550, 330, 240) },
    vote: { setting: [...day, scenery.bunting], body: trio(people, { holds: w.holding(660, 640, w.at(0, -120, w.playingCard('#fff', icon('check-mark', 100)))) }) },
    sleep: { setting: day, body: sleepers },
    early_sleep: { setting: ['dawn', scenery.rays, scenery.town('#e0925a', '#fff')], body: sleepers + put('bomb', 110, 110, 150) },
    morning: { setting: ['dawn', scenery.rays, scenery.town('#e0925a', '#fff')], body: solo(narrator, { ...moods.talking, holds: raising('bell') }, 420) + put('rooster', 130, 370, 220) },
    handshake: { setting: ['dusk', scenery.rays], body: solo(cast.citizen, { holds: [] }, 170) + solo(cast.negotiator, { holds: [] }, 550) + put('handshake', 360, 390, 210) },
    lottery: { setting: ['blood', scenery.spiral], body: solo(narrator, moods.startled) + put('game-die', 130, 300, 170, -18) + put('skull', 590, 290, 170, 14) },
    gun: { setting: cast.gunner.setting, body: solo(cast.gunner, {}, 260) + w.at(500, 290, w.revolver(w.gold), 0.8, -20) },
    letter: { setting: cast.writer.setting, body: solo(cast.writer) },
    awakening: { setting: night, body: solo(cast.mason, {}, 230) + solo(cast.citizen, { ...moods.startled, holds: [], onHead: w.nightcap('#2f7df2') }, 530) },
    mayor_exit: { setting: cast.mayor.setting, body: solo(cast.mayor, { eyebrows: 'angry', holds: w.holding(640, 800, w.gavel(), 8) }, 260) + put('door', 570, 340, 270) },
    mayor_cancel: { setting: cast.mayor.setting, body: solo(cast.mayor, { holds: raising('dove') }) },
    guess_right: { setting: ['mint', scenery.rays, scenery.confetti], body: solo(narrator, { ...moods.happy, holds: raising('light-bulb') }) },
    guess_wrong: { setting: defeat, body: solo(narrator, { ...moods.sad, holds: raising('cross-mark') }) },
    dezaz_win: { setting: ['blood', scenery.rays, scenery.town('#3a0620'), scenery.confetti], body: trio(dezaz, { mouth: 'laugh' }) },
    city_win: { setting: [...day, scenery.bunting, scenery.confetti], body: trio(city, moods.happy) },
    independent_win: { setting: ['spell', scenery.rays, scenery.confetti], body: solo(cast.wizard, { eyes: 'bow' }) + put('trophy', 110, 340, 170, -10) + put('crown', 610, 160, 140, 14) },
    dezaz_lose: { setting: ['storm', scenery.bricks], body: trio(dezaz, beaten) + bars },
    city_lose: { setting: defeat, body: trio(city, beaten) },
    independent_lose: { setting: defeat, body: solo(cast.wizard, beaten) + put('cloud-with-lightning-and-rain', 560, 110, 190) },
  };
}
