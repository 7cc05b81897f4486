import { Txt } from '@/kit/Txt';

export default function TileSection() {
  return <Txt>Tile</Txt>;
}
