import { CHECKIN_SETTING_DEFAULTS, checkinSettingsOf, settingsBody, settingsErrors, settingsValues } from './checkinSettings';
import { attendNotice } from './checkinTexts';

test.each([
  [null, {}],
  [{ retention_months: '', repeat_minutes: null, self_checkin: 'yes' }, {}],
  [
    { retention_months: '36', self_checkin: '1', access_start_minute: 0 },
    { retention_months: 36, self_checkin: true, access_start_minute: 0 },
  ],
])('the form shows the stored settings %j correctly', (stored, expected) =>
  expect(checkinSettingsOf(stored)).toEqual({ ...CHECKIN_SETTING_DEFAULTS, ...expected }),
);

const blank = settingsValues(null);

test.each([
  [{}, []],
  [{ retention: '121', repeat: '' }, ['retention', 'repeat']],
  [{ from: '24:00', to: '6:5' }, ['from', 'to']],
  [{ from: '06:00' }, ['to']],
  [{ to: '00:00' }, ['from']],
])('the settings %j have the errors %j', (typed, fields) => {
  const errors = settingsErrors({ ...blank, ...typed }, 'en');
  expect(Object.keys(errors).filter((name) => errors[name])).toEqual(fields);
});

test.each([
  [
    { from: '6.30', to: '00:00', repeat: '010' },
    { access_start_minute: 390, access_end_minute: 0 },
  ],
  [{ version: 7, bump: true }, { door_code_version: 8 }],
  [{ version: 1000, bump: true }, { door_code_version: 1000 }],
  [settingsValues({ access_start_minute: 1439, access_end_minute: 75 }), { access_start_minute: 1439, access_end_minute: 75 }],
])('the settings %j are saved as %j', (typed, saved) =>
  expect(settingsBody({ ...blank, ...typed })).toEqual({ ...CHECKIN_SETTING_DEFAULTS, ...saved }),
);

test.each([
  [undefined, 'success', /came$/],
  [{ already_completed: true }, 'success', /came$/],
  [{ code: 'COMPLETE_TOO_EARLY' }, 'info', /after the session starts/],
  [{ code: 'NEW_CODE' }, 'warning', /: NEW_CODE$/],
])('after a customer is marked as present, the app shows the right message for the result (%#)', (completion, variant, message) =>
  expect(attendNotice(completion, 'en')).toEqual({ variant, message: expect.stringMatching(message) }),
);
