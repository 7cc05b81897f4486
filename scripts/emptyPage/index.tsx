import { Text } from 'react-native';

/** The smallest possible app. `npm run bench` compares the real app with it. */
export default function EmptyPage() {
  return <Text>Empty page</Text>;
}
