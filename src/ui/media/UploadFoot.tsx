import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

const NOTE = 'Upload stores the raw file key, and that same key is sent back in the module payload.';

type Props = {
  label: string;
  value: string;
  placeholder: string;
  allowManualInput: boolean;
  onChangeText: (value: string) => void;
  error: string;
};

/** Under the buttons of an upload field: the address where it may be typed, why an upload failed, and what is stored. */
export function UploadFoot({ label, allowManualInput, error, ...input }: Props) {
  const { color } = useUi();
  return (
    <>
      {allowManualInput && <Input {...input} accessibilityLabel={label} autoCapitalize="none" />}
      {!!error && (
        <Txt v="small" color={color.danger}>
          {error}
        </Txt>
      )}
      <Txt v="tiny">{NOTE}</Txt>
    </>
  );
}
