import type { ImageSource } from '@/src/images/ImageSource';
import * as lobbyImageSets from '@/src/images/lobbyImageSets';
import { lobbyImages } from '@/src/images/lobbyImages';
import * as tableImages from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Tile, Tiles } from './Tiles';

// A bundled picture is a number on a phone and an object in a browser.
const isSource = (value: unknown): value is ImageSource =>
  typeof value !== 'object' || value === null || 'uri' in value;

/** Returns every picture in a table, however deeply nested, with its path of keys. */
const picturesIn = (table: object, path = ''): [string, ImageSource][] =>
  Object.entries(table).flatMap(([key, value]) =>
    isSource(value) ? [[path + key, value] as [string, ImageSource]] : picturesIn(value, `${path}${key}.`),
  );

const pictures = picturesIn({ lobbyImages, ...lobbyImageSets, ...tableImages });

export const Pictures = () => (
  <Tiles>
    {pictures.map(([name, source]) => (
      <Tile key={name} name={name}>
        <Image source={source} width={72} height={72} />
      </Tile>
    ))}
  </Tiles>
);
