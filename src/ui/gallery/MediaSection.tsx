import { Txt } from '@/kit/Txt';

export default function MediaSection() {
  return <Txt>Media</Txt>;
}
