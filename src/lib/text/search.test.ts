import { phoneDigits } from './search';

test.each([
  ['+62 813-1120-0104', '81311200104'],
  ['\u202a+62 813\u20111120\u20110104\u202c', '81311200104'],
  ['6281311200104', '81311200104'],
  ['0813 1120 0104', '81311200104'],
  ['(021) 555.0104', '215550104'],
  ['11200104', '11200104'],
  ['0104', ''],
  ['Kamar 1120-0104', ''],
  ['0813112001@surel.test', ''],
])('the text "%s" is searched as the phone number "%s"', (typed, digits) => expect(phoneDigits(typed)).toBe(digits));
