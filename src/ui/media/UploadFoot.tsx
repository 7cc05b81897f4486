import { Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { FieldError } from '@/ui/tiles/FormTile';

const NOTE = 'Upload stores the raw file key, and that same key is sent back in the module payload.';

type Props = {
  label: string;
  value: string;
  placeholder: string;
  allowManualInput: boolean;
  onChangeText: (value: string) => void;
  error?: string | null;
};

/** The part below the buttons of an upload field: a text field for the URL, the error, and a note about what is stored. */
export function UploadFoot({ label, allowManualInput, error, ...input }: Props) {
  return (
    <>
      {allowManualInput && <Input {...input} accessibilityLabel={label} autoCapitalize="none" />}
      <FieldError message={error} />
      <Txt v="tiny">{NOTE}</Txt>
    </>
  );
}
