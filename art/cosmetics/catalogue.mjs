// Everything a player can own or show, by the id that the server uses. An entry makes its sprites, its skeleton and
// the record by which the local asset loader finds it.
import { avatarRecipe, onDisc } from '../pictures/characters.mjs';
import { iconPicture } from '../pictures/icons.mjs';
import { readSource } from '../pipeline/cache.mjs';
import * as draw from './drawings.mjs';
import { addFurniture } from './furniture.mjs';
import { emoteSkeleton, figureSkeleton, handSkeleton, stickerSkeleton } from './motions.mjs';
import { Shelf } from './shelf.mjs';

const avatarCount = 24;

const stillStickers = {
  Default: 'slightly-smiling-face', 1: 'thumbs-up', 2: 'thumbs-down', 3: 'face-with-tears-of-joy', 4: 'loudly-crying-face',
  5: 'smiling-face-with-sunglasses', 6: 'flushed-face', 7: 'face-with-monocle', 8: 'shushing-face', 9: 'lying-face',
  10: 'smiling-face-with-halo', 11: 'smiling-face-with-horns', 12: 'popcorn',
};

// [icon, motion]
const animatedStickers = {
  spine_1: ['rolling-on-the-floor-laughing', 'rock'], spine_2: ['face-screaming-in-fear', 'shiver'],
  spine_3: ['smiling-face-with-heart-eyes', 'beat'], spine_4: ['partying-face', 'bounce'],
  spine_5: ['ghost', 'drift'], spine_6: ['face-with-steam-from-nose', 'shiver'],
};

// By skin tone.
const hands = { Default: '', 1: '-light-skin-tone', 2: '-medium-skin-tone', 3: '-dark-skin-tone' };
const gestures = { Like: 'thumbs-up', Dislike: 'thumbs-down', Vote: 'raised-hand', Challenge: 'index-pointing-up' };

// [icon, colour of the hit, sound of the hit]
const emotes = {
  tomato: ['tomato', '#E6354A', 'splat'], egg: ['egg', '#FFD23E', 'splat'], axe: ['axe', '#FFFFFF', 'punch'],
  soda: ['cup-with-straw', '#6FD3FF', 'fizz'], boxing: ['boxing-glove', '#FFE169', 'punch'], heart: ['red-heart', '#FF7BB0', 'kiss'],
  bomb: ['bomb', '#FF9D1E', 'explosion'], slipper: ['thong-sandal', '#FFFFFF', 'punch'], cake: ['shortcake', '#FFF3E0', 'splat'],
  balloon: ['balloon', '#6FD3FF', 'splat'],
};

// [emblem, palette, gift, sticker]; the ids are group_avatar_1, group_frame_1, group_banner_1 and so on.
const groupSets = [
  ['wolf', 'violet', 'wrapped-gift', 'waving-hand'], ['lion', 'gold', 'bouquet', 'clapping-hands'],
  ['eagle', 'blue', 'teddy-bear', 'flexed-biceps'], ['dragon-face', 'red', 'birthday-cake', 'fire'],
  ['fox', 'green', 'ring', 'handshake'], ['owl', 'night', 'trophy', 'sleeping-face'],
];

// [emblem, palette]; the sprites are clans/1, clans/2 and so on.
const clanEmblems = [
  ['wolf', 'night'], ['lion', 'red'], ['eagle', 'green'], ['dragon', 'gold'],
  ['crossed-swords', 'violet'], ['owl', 'blue'], ['crown', 'red'], ['fire', 'night'],
];

const shopItems = { coin: 'coin', gem: 'gem-stone', coin_bag: 'money-bag', gift: 'wrapped-gift', ticket: 'ticket' };

function addAvatar(shelf, paint, id, number) {
  const recipe = avatarRecipe(number);
  const face = ['head', 'mouth', 'beard', 'eyes', 'eyebrows', 'hair'];
  const parts = {
    hair: paint(recipe, ['rearHair'], 400), body: paint(recipe, ['body', 'clothes'], 400),
    head: paint(recipe, face, 400), blink: paint({ ...recipe, eyes: 'bow' }, face, 400),
  };
  const figure = figureSkeleton((part) => shelf.sprite(`figures/${id}/${part}`, parts[part]), recipe.rearHair);
  shelf.record(`AvatarAssets/AvatarAsset_${id}`, 'UnityAvatarAsset', {
    id, gender: number % 2 ? 'Man' : 'Woman', icon: shelf.sprite(`avatars/${id}`, onDisc(paint(recipe), number - 1)),
    skeletonDataAsset: shelf.skeleton(`avatars/${id}`, figure), animationName: 'idle',
  });
}

function addStickers(shelf, icon) {
  const sprite = (id, name) => shelf.sprite(`stickers/${id}`, draw.dieCut(icon(name)));
  for (const [id, name] of Object.entries(stillStickers)) {
    shelf.record(`StickerAssets/StickerAsset_${id}`, 'UnityStickerImageAsset', { id, sprite: sprite(id, name) });
  }
  for (const [id, [name, motion]] of Object.entries(animatedStickers)) {
    const skeletonDataAsset = shelf.skeleton(`stickers/${id}`, stickerSkeleton(sprite(id, name), motion));
    shelf.record(`StickerAssets/StickerAsset_${id}`, 'UnityStickerAnimationAsset', { id, skeletonDataAsset, animationName: 'idle' });
  }
}

function addHand(shelf, icon, id, tone) {
  const entries = Object.entries(gestures).map(([gesture, name]) => {
    const animationName = gesture.toLowerCase();
    shelf.sprite(`hands/${id}/${animationName}`, icon(name + tone));
    return { gesture, animationName };
  });
  const skeletonDataAsset = shelf.skeleton(`hands/${id}`, handSkeleton((gesture) => `hands/${id}/${gesture}`));
  shelf.record(`HandAssets/${id}`, 'UnityHandAsset', { id, icon: `hands/${id}/like`, skeletonDataAsset, gestures: entries });
}

function addEmotes(shelf, icon) {
  const spriteList = Object.entries(emotes).map(([emoteName, [name, color, hitSfx]], index) => {
    const emoteIcon = shelf.sprite(`emotes/${emoteName}`, icon(name));
    shelf.record(`EmotesConfig/${emoteName}`, 'SpineEmotePresentationConfig', {
      emoteName, emoteIcon, movingDurationInSeconds: 0.7, remainOnPlayerDurationInSeconds: 1.5, hasHitSound: true, hitSfx,
      hasZAxisAnimation: true, hasRotationAnimation: ['axe', 'slipper'].includes(emoteName),
      skeletonDataAsset: shelf.skeleton(`emotes/${emoteName}`, emoteSkeleton(emoteIcon, color)),
      hasHitAnimation: true, hitAnimationName: 'hit', hasThrowingAnimation: true, throwingAnimationName: 'throw',
    });
    return { key: `${emoteName}_emote_coupon`, uniqueIdentifier: index + 1, sprite: shelf.sprite(`coupons/${emoteName}`, draw.coupon(icon(name))) };
  });
  const defaultCouponSprite = shelf.sprite('coupons/default', draw.coupon(icon('star')));
  shelf.record('EmoteCoupons/SeasonPassEmoteCouponSpriteRepository', 'SpriteRepository', { defaultCouponSprite, spriteList });
}

function addPhotos(shelf, icon) {
  const photo = (kind, folder, uniqueID, svg, more) =>
    shelf.record(`StoredAssets/${folder}/${uniqueID}`, kind, { uniqueID, sprite: shelf.sprite(`${folder}/${uniqueID}`, svg), ...more });
  groupSets.forEach(([emblem, palette, gift, sticker], index) => {
    photo('GroupAvatarAsset', 'groups', `group_avatar_${index + 1}`, draw.badge(icon(emblem), palette));
    photo('GroupAvatarFrameAsset', 'groups', `group_frame_${index + 1}`, draw.frame(palette));
    photo('GroupBannerAsset', 'groups', `group_banner_${index + 1}`, draw.banner(icon(emblem), palette));
    photo('GroupGiftAsset', 'groups', `group_gift_${index + 1}`, icon(gift));
    photo('GroupStickerAsset', 'groups', `group_sticker_${index + 1}`, draw.dieCut(icon(sticker)));
  });
  clanEmblems.forEach(([emblem, palette], index) => shelf.sprite(`clans/${index + 1}`, draw.badge(icon(emblem), palette)));
  for (const [id, name] of Object.entries(shopItems)) photo('ShopItemAsset', 'shop', id, icon(name));
  for (const pile of ['coin', 'gem'].flatMap((name) => [1, 2, 3, 4, 5].map((size) => `${name}_${size}`))) {
    shelf.record(`StoredAssets/shop/shopitem_${pile}`, 'ShopItemAsset', { uniqueID: `shopitem_${pile}`, sprite: `shop/piles/${pile}` });
  }
  photo('CardAsset', 'cards', 'card_back', draw.card(readSource('svg/logo/emblem.svg'), 'night'), { cardSide: 'Back' });
  photo('CardAsset', 'cards', 'card_front', draw.card(undefined, 'violet'), { cardSide: 'Front' });
}

export function cosmeticJobs(packages, paint) {
  const shelf = new Shelf();
  const icon = (name) => iconPicture(packages, 'color', name, 192);
  addAvatar(shelf, paint, 'Default', 5);
  for (let number = 1; number <= avatarCount; ++number) addAvatar(shelf, paint, number, number);
  addStickers(shelf, icon);
  for (const [id, tone] of Object.entries(hands)) addHand(shelf, icon, id, tone);
  addEmotes(shelf, icon);
  addPhotos(shelf, icon);
  addFurniture(shelf, icon);
  return shelf.jobs;
}
