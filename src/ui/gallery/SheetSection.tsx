import { Txt } from '@/kit/Txt';

export default function SheetSection() {
  return <Txt>Sheet</Txt>;
}
