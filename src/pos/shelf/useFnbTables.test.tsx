/*
 * Checks which tables the hook returns and in which order, by rendering their numbers as a single
 * text joined with commas.
 */
import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openAtKenanga } from '@/pos/testing/restaurant';
import { useFnbTables } from './useFnbTables';

const FreeTables = () => (
  <Text>
    {useFnbTables()
      .tables.map(({ table_number }) => table_number)
      .join()}
  </Text>
);

test('only free tables are listed, sorted by their number', async () => {
  await openAtKenanga(FreeTables);
  await screen.findByText('A1,A2,A4,A5,A6,T1,T3');
});
