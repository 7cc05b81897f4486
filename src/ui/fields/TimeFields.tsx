import { useState } from 'react';
import { typedClock, typedDay, typedMoment, withLeadingZeros, withYearFirst } from '@/lib/text/typing';
import { CrudTextField } from '@/ui/fields/CrudField';
import type { TypedFieldProps } from './NumberField';

/** A text field for a date or a time. The field adds the characters between the digits, so the user need not type them. */
function GroupedField({ format, value, onChange, onBlur, ...field }: TypedFieldProps & { format: (text: string) => string }) {
  // Keep "28-12-2026" until the user leaves the field. In "2026-12-28", Backspace would delete the 8 instead of the 6.
  const [text, setText] = useState('');
  const toValue = (typedText: string) => withLeadingZeros(withYearFirst(typedText));
  return (
    <CrudTextField
      keyboardType="numeric"
      autoCorrect={false}
      {...field}
      value={toValue(text) === value ? text : value}
      onChangeText={(next) => {
        setText(format(next));
        // On Android, the focus stays in the field when the user taps "Save", so the value must be complete after each character.
        onChange(toValue(format(next)));
      }}
      onBlur={(event) => {
        setText('');
        const completeValue = withLeadingZeros(value);
        if (completeValue !== value) onChange(completeValue);
        onBlur?.(event);
      }}
    />
  );
}

/** A field for a date. Check the value with `isIsoDay` before a save. */
export const DayField = (props: TypedFieldProps) => <GroupedField placeholder="YYYY-MM-DD" {...props} format={typedDay} />;

/** A field for a date and a time. `between` separates the two in the value, and is a space by default. */
export const MomentField = ({ between, ...props }: TypedFieldProps & { between?: 'T' }) => (
  <GroupedField {...props} format={(text) => typedMoment(text, between)} />
);

/** A field for a time. Check the value with `isTimeOfDay` before a save. */
export const ClockField = (props: TypedFieldProps) => <GroupedField placeholder="HH:MM" {...props} format={typedClock} />;
