import { Text } from 'react-native';

/** What `npm run bench` measures the app against: the least that the same tools can build. */
export default function EmptyPage() {
  return <Text>Empty page</Text>;
}
