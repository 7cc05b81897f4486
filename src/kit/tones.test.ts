import { BENTO, PRIMARY, UI_FONTS } from '@/core/theme/palettes';
import { uiTokens } from '@/core/theme/tokens';
import { type WellTone, wellTone } from './tones';

const ui = uiTokens(BENTO, PRIMARY, UI_FONTS.plusJakarta);
const primary = { bg: ui.color.primarySoft, fg: ui.color.accent };

test.each<[WellTone, object]>([
  [5, ui.tints[0]],
  [-1, ui.tints[1]],
  [-7, ui.tints[2]],
  [
    { bg: 'red', fg: 'white' },
    { bg: 'red', fg: 'white' },
  ],
  ['danger', { bg: ui.color.dangerSoft, fg: ui.color.danger }],
  ['primary', primary],
  ['purple' as 'primary', primary],
])('the tone %j has the right colours', (tone, colours) => expect(wellTone(ui, tone)).toEqual(colours));
