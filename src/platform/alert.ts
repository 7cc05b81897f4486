import { Alert } from 'react-native';

/** All that stands in the box that is open now. */
let unread: string[] = [];
const close = () => {
  unread = [];
};

/** The system's own message box. Android puts a new one in place of an open one: so it says again what was not read yet. */
export function showAlert(title: string, message?: string) {
  // On a dead line several requests may fail with the same words.
  for (const text of [title, message]) if (text && !unread.includes(text)) unread.push(text);
  const [head, ...rest] = unread;
  Alert.alert(head, rest.join('\n\n'), [{ text: 'OK', onPress: close }]);
}
