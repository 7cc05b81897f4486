import { type ComponentProps, useState } from 'react';
import { CrudTextField } from './CrudField';

type Props<Item> = Omit<ComponentProps<typeof CrudTextField>, 'value' | 'theirs' | 'onChange' | 'onChangeText'> & {
  value: readonly Item[];
  theirs?: readonly Item[];
  read: (text: string) => Item[];
  onChange: (items: Item[]) => void;
};

/** A field that shows a list as one text, such as "a, b". */
export function ListTextField<Item>({ value, theirs, read, onChange, ...field }: Props<Item>) {
  // Keep the text as typed, because "a," may be the start of a second item.
  const [typed, setTyped] = useState<{ text: string; items: readonly Item[] }>();

  function changeText(text: string) {
    const items = read(text);
    setTyped({ text, items });
    onChange(items);
  }
  const text = typed?.items === value ? typed.text : value.join(', ');
  return <CrudTextField {...field} value={text} theirs={theirs?.join(', ')} onChangeText={changeText} />;
}
