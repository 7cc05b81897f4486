import { screen } from '@testing-library/react-native';
import { PixelRatio } from 'react-native';
import { renderKit } from '@/testing/renderKit';
import { Text } from './Text';

test('with large system fonts, a line grows only as much as the letters in it', () => {
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(2);
  renderKit(
    <Text maxFontSizeMultiplier={1.15} style={{ fontSize: 14, lineHeight: 20 }}>
      Beras Pandan Wangi 5 kg
    </Text>,
  );
  // Android multiplies the line height by the font scale: 11.5 × 2 = 23, which is 20 × 1.15.
  expect(screen.getByText('Beras Pandan Wangi 5 kg')).toHaveStyle({ lineHeight: 11.5 });
});
