import { Txt } from '@/kit/Txt';

export default function CrudSection() {
  return <Txt>Crud</Txt>;
}
