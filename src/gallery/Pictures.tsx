import type { ImageSource } from '@/src/images/ImageSource';
import * as lobbyImageSets from '@/src/images/lobbyImageSets';
import { lobbyImages } from '@/src/images/lobbyImages';
import * as tableImages from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Tile, Tiles } from './Tiles';

/** Whether a value is a picture and not a table of pictures. Bundled pictures are objects with a `uri` in browsers. */
const isSource = (value: unknown): value is ImageSource =>
  typeof value !== 'object' || value === null || 'uri' in value;

/** Returns every picture in a table, however deeply nested, with its path of keys. */
const picturesIn = (table: object, path = ''): [string, ImageSource][] =>
  Object.entries(table).flatMap(([key, value]) =>
    isSource(value) ? [[path + key, value] as [string, ImageSource]] : picturesIn(value, `${path}${key}.`),
  );

const pictures = picturesIn({ lobbyImages, ...lobbyImageSets, ...tableImages });

/** The gallery's section with all pictures of the game. */
export const Pictures = () => (
  <Tiles>
    {pictures.map(([name, source]) => (
      <Tile key={name} name={name}>
        <Image source={source} width={72} height={72} />
      </Tile>
    ))}
  </Tiles>
);
