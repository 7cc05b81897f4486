import { Alert, AppState } from 'react-native';

/** The texts of the open message box, until the user taps "OK". */
let unreadTexts: string[] = [];

function openBox() {
  const [title, ...rest] = unreadTexts;
  Alert.alert(title, rest.join('\n\n'), [
    {
      text: 'OK',
      onPress: () => {
        unreadTexts = [];
      },
    },
  ]);
}

// Open the message box again, because React Native drops a box that is opened while another app is visible.
AppState.addEventListener('change', (state) => {
  if (state === 'active' && unreadTexts.length > 0) openBox();
});

/** Opens the system's message box. Android replaces a box that is still open, so the new box repeats the unread texts. */
export function showAlert(title: string, message?: string) {
  // Without a connection, several requests may fail with the same text.
  for (const text of [title, message]) if (text && !unreadTexts.includes(text)) unreadTexts.push(text);
  openBox();
}
