import { Txt } from '@/kit/Txt';

export default function KitSection() {
  return <Txt>Kit</Txt>;
}
