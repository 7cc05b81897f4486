import { typedClock, typedDay, typedMoment, withLeadingZeros } from '@/lib/text/typing';
import { CrudTextField } from '@/ui/fields/CrudField';
import type { TypedFieldProps } from './NumberField';

/** Digits are all that has to be typed: the signs between them come by themselves. */
function GroupedField({ typed, value, onChange, onBlur, ...field }: TypedFieldProps & { typed: (text: string) => string }) {
  return (
    <CrudTextField
      keyboardType="numeric"
      autoCorrect={false}
      {...field}
      value={value}
      onChangeText={(text) => onChange(typed(text))}
      onBlur={(event) => {
        const whole = withLeadingZeros(value);
        if (whole !== value) onChange(whole);
        onBlur?.(event);
      }}
    />
  );
}

/** The form checks its value with `isIsoDay`. */
export const DayField = (props: TypedFieldProps) => <GroupedField placeholder="YYYY-MM-DD" {...props} typed={typedDay} />;

/** A day and its clock in one text, with `between` between them. */
export const MomentField = ({ between, ...props }: TypedFieldProps & { between?: 'T' }) => (
  <GroupedField {...props} typed={(text) => typedMoment(text, between)} />
);

/** The form checks its value with `isTimeOfDay`. */
export const ClockField = (props: TypedFieldProps) => <GroupedField placeholder="HH:MM" {...props} typed={typedClock} />;
