import { t } from '@/core/i18n/translate';
import { isNotOff } from '@/lib/net/flags';
import { foldText } from '@/lib/text/foldText';
import { slug } from '@/lib/text/slug';
import type { AppLocale } from '@/lib/texts';
import '@/texts/bookings/bookingSettings';
import type { AttendeeField } from '../records/setupRecords';

export const MAX_ATTENDEE_FIELDS = 8;
export const MAX_LABEL = 60;
const MAX_OPTIONS = 30;
const MAX_KEY = 32;
const KEY_PATTERN = /^[a-z][a-z0-9_]{0,31}$/;
export const FIELD_TYPES = ['text', 'number', 'date', 'select'] as const;

export type EditableAttendeeField = Omit<AttendeeField, 'options'> & {
  optionsText: string;
  /** Kept because `optionsText` cannot be split correctly if an option contains a comma. */
  storedOptions?: string[];
  /** Whether the field is already saved. */
  touched: boolean;
};

export const NEW_FIELD: EditableAttendeeField = {
  key: '',
  label: '',
  type: 'text',
  optionsText: '',
  required: false,
  touched: false,
};

export const toEditableFields = (list: unknown): EditableAttendeeField[] =>
  (Array.isArray(list) ? list : []).map((field) => {
    const storedOptions = Array.isArray(field?.options) ? field.options.map(String) : undefined;
    return {
      key: String(field?.key ?? ''),
      label: String(field?.label ?? ''),
      type: FIELD_TYPES.includes(field?.type) ? field.type : 'text',
      optionsText: storedOptions?.join(', ') ?? '',
      storedOptions,
      required: !!field?.required && isNotOff(field.required),
      touched: true,
    };
  });

export function slugifyFieldKey(label: string): string {
  const slugText = slug(foldText(label, 'NFKD'), '_');
  return (/^[a-z]/.test(slugText) ? slugText : `f_${slugText}`).slice(0, MAX_KEY).replace(/_+$/, '');
}

/** Returns the field with a new label. If the field is not saved yet, its key is built from the label. */
export function relabelled(fields: EditableAttendeeField[], index: number, label: string): EditableAttendeeField {
  const field = fields[index];
  // Do not change the key of a saved field, because bookings store the answers under this key.
  if (field.touched) return { ...field, label };
  const base = slugifyFieldKey(label);
  let key = base;
  for (let n = 2; n <= 99 && fields.some((other, i) => i !== index && other.key === key); n += 1)
    key = `${base.slice(0, MAX_KEY - `_${n}`.length)}_${n}`;
  return { ...field, label, key };
}

export const splitOptions = (text: string): string[] => text.split(',').flatMap((option) => option.trim() || []);

const optionsOf = ({ optionsText, storedOptions }: EditableAttendeeField) =>
  storedOptions?.join(', ') === optionsText ? storedOptions : splitOptions(optionsText);

const areOptions = (options: string[]) =>
  options.length >= 1 &&
  options.length <= MAX_OPTIONS &&
  new Set(options).size === options.length &&
  options.every((option) => option.length <= MAX_LABEL);

/** Returns the fields to send (null if there are none), or the text of the first error. */
export function buildAttendeeFields(fields: EditableAttendeeField[], locale: AppLocale): AttendeeField[] | null | string {
  if (fields.length > MAX_ATTENDEE_FIELDS) return t(locale, 'r19.att.max', { n: MAX_ATTENDEE_FIELDS });
  const fieldsToSend: AttendeeField[] = [];
  for (const field of fields) {
    const { key, type, required } = field;
    const label = field.label.trim();
    const options = type === 'select' ? optionsOf(field) : undefined;
    if (!label || label.length > MAX_LABEL) return t(locale, 'r19.att.labelInvalid');
    if (!KEY_PATTERN.test(key) || fieldsToSend.some((earlier) => earlier.key === key)) return t(locale, 'r19.att.keyDuplicate');
    if (options && !areOptions(options)) return t(locale, 'r19.att.optionsInvalid');
    fieldsToSend.push({ key, label, type, required, ...(options && { options }) });
  }
  return fieldsToSend.length ? fieldsToSend : null;
}
