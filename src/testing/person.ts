import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { noteButtonPress } from './blindWrites';

/** The actions of a user on a screen. Each action waits until its element appears. */

type Name = string | RegExp;
const PRESSABLE = /^(button|tab|radio|checkbox|switch|link|menuitem)$/;

async function failAtCaller<T>(caller: (...args: never[]) => unknown, message: string, action: () => Promise<T>): Promise<T> {
  const failure = new Error(message);
  Error.captureStackTrace(failure, caller);
  return action().catch(() => Promise.reject(failure));
}

/** Returns the last match of the first search that finds anything, because the last match is on top of the others. */
const topmost = <T>(...searches: (() => T[])[]): T | undefined => {
  for (const search of searches) {
    const found = search().at(-1);
    if (found) return found;
  }
};

const waitToFind = <T>(find: () => T | undefined) =>
  waitFor(() => {
    const found = find();
    if (!found) throw new Error('Not yet');
    return found;
  });

const findByName = (name: Name) =>
  topmost(
    () => screen.queryAllByRole(PRESSABLE, { name }),
    () => screen.queryAllByLabelText(name),
    () => screen.queryAllByText(name),
  );

/** Returns all texts that match, from top to bottom. */
export const texts = (like = /./): string[] =>
  screen.queryAllByText(like).map(({ props }) => [props.children].flat().join('').replace(/\s/g, ' '));

/** Presses the last element with this name or text. */
export async function press(name: Name) {
  const found = await failAtCaller(press, `There is no ${name} to press`, () => waitToFind(() => findByName(name)));
  noteButtonPress();
  // A native switch handles the touch itself and reports its new value.
  if (String(found.type).endsWith('Switch')) fireEvent(found, 'valueChange', !(found.props.on ?? found.props.value));
  else fireEvent.press(found);
}

/** Types into the field with this label or placeholder. */
export async function type(name: Name, text: string) {
  const field = () =>
    topmost(
      () => screen.queryAllByLabelText(name).filter(({ props }) => props.onChangeText),
      () => screen.queryAllByPlaceholderText(name),
    );
  fireEvent.changeText(await failAtCaller(type, `There is no field ${name}`, () => waitToFind(field)), text);
}

/** Waits until no element has this name or text. This is faster than `toBeNull`, which prints the whole tree at each try. */
export async function gone(name: Name) {
  await failAtCaller(gone, `${name} is still there`, () => waitToFind(() => !findByName(name)));
}
