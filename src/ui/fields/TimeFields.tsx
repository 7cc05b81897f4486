import { useState } from 'react';
import { typedClock, typedDay, typedMoment, withLeadingZeros, withYearFirst } from '@/lib/text/typing';
import { CrudTextField } from '@/ui/fields/CrudField';
import type { TypedFieldProps } from './NumberField';

/** A text field for a date or a time. The user can type only the digits, because the field adds the characters between them. */
function GroupedField({ typed, value, onChange, onBlur, ...field }: TypedFieldProps & { typed: (text: string) => string }) {
  // Shows "28-12-2026" and "9:30" as typed until the user leaves the field. If the field rewrote the text at once, the next
  // deleted character would be the wrong one.
  const [text, setText] = useState('');
  const toValue = (written: string) => withLeadingZeros(withYearFirst(written));
  return (
    <CrudTextField
      keyboardType="numeric"
      autoCorrect={false}
      {...field}
      value={toValue(text) === value ? text : value}
      onChangeText={(next) => {
        setText(typed(next));
        // A tap on "Save" does not leave the field on Android, so the value must be complete after each character.
        onChange(toValue(typed(next)));
      }}
      onBlur={(event) => {
        setText('');
        const whole = withLeadingZeros(value);
        if (whole !== value) onChange(whole);
        onBlur?.(event);
      }}
    />
  );
}

/** A date. The form checks it with `isIsoDay`. */
export const DayField = (props: TypedFieldProps) => <GroupedField placeholder="YYYY-MM-DD" {...props} typed={typedDay} />;

/** A date and a time in one text, separated by `between`. */
export const MomentField = ({ between, ...props }: TypedFieldProps & { between?: 'T' }) => (
  <GroupedField {...props} typed={(text) => typedMoment(text, between)} />
);

/** A time. The form checks it with `isTimeOfDay`. */
export const ClockField = (props: TypedFieldProps) => <GroupedField placeholder="HH:MM" {...props} typed={typedClock} />;
