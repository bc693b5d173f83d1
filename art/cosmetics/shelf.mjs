import { textJob } from '../pipeline/cache.mjs';
import { spriteJob } from '../pipeline/sprites.mjs';

// Lists become child elements, all else attributes.
function element(tag, fields) {
  const entries = Object.entries(fields);
  const attributes = entries.filter(([, value]) => !Array.isArray(value)).map(([name, value]) => ` ${name}="${value}"`);
  const lists = entries.filter(([, value]) => Array.isArray(value))
    .map(([name, items]) => `<${name}>\n${items.map((item) => element('item', item)).join('')}</${name}>`);
  return `<${tag}${attributes.join('')}>${lists.join('')}</${tag}>\n`;
}

// Collects the files of the catalogue. Sprites and skeletons return the name by which others refer to them.
export class Shelf {
  jobs = [];

  sprite(name, svg) {
    this.jobs.push(spriteJob(name, svg));
    return name;
  }

  skeleton(name, description) {
    this.jobs.push(textJob(`skeletons/${name}.json`, JSON.stringify(description)));
    return name;
  }

  record(path, className, fields) {
    this.jobs.push(textJob(`resources/${path}.xml`, element(className, fields)));
  }
}
