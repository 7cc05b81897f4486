import { StyleSheet, View } from 'react-native';
import { resolveMediaUrl } from '@/core/shop/media';
import { Button, IconButton } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { useFill } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { openLink } from '@/platform/apps/openLink';
import { pickDocument } from '@/platform/files/documents';
import { ClearButton } from './ClearButton';
import { UploadFoot } from './UploadFoot';
import { uploadFile } from './upload';
import { useUpload } from './useUpload';

type Props = {
  label: string;
  /** The key of an uploaded file, or a URL. */
  value: string;
  /** The URL that opens the file. Set this if `value` is not enough to open the file. */
  fileUrl?: string;
  placeholder?: string;
  /** The folder for the upload. */
  prefix?: string;
  accept?: string | string[];
  allowManualInput?: boolean;
  error?: string | null;
  onChangeText: (key: string) => void;
  onClear: () => void;
};

export function fileNameOf(value: string): string {
  const path = value.trim().split(/[?#]/)[0].replace(/\/+$/, '');
  return path.slice(path.lastIndexOf('/') + 1);
}

export function CrudFileUploadField({ label, value, fileUrl, onChangeText, onClear, ...options }: Props) {
  const { placeholder = 'File URL or uploaded file path', prefix = 'files', accept = '*/*', allowManualInput = true } = options;
  const { color, radius } = useUi();
  const fill = useFill();
  const link = fileUrl?.trim() || resolveMediaUrl(value);
  const { upload, uploading, cancelUpload, error } = useUpload({
    pick: () => pickDocument(accept),
    send: (token, file, signal) => uploadFile(token, file, prefix, signal),
    onKey: onChangeText,
    words: { signedOut: 'Please login again before uploading a file.', failed: 'Unable to upload file.' },
  });

  return (
    <View style={styles.field}>
      <Txt v="smallBold">{label}</Txt>
      {!!value && (
        <View style={[styles.row, styles.card, { borderRadius: radius.tile, backgroundColor: fill }]}>
          <Icon name="file" size={18} color={color.accent} />
          <Txt v="bodyBold" numberOfLines={1} style={styles.grow}>
            {fileNameOf(value)}
          </Txt>
          {!!link && <IconButton icon="external-link" label="Open file" variant="plain" onPress={() => openLink(link)} />}
        </View>
      )}
      <View style={styles.row}>
        <Button
          icon="upload"
          label={uploading ? 'Uploading...' : value ? 'Replace File' : 'Upload File'}
          loading={uploading}
          onPress={upload}
          style={styles.grow}
        />
        <ClearButton hasValue={!!value} uploading={uploading} onCancelUpload={cancelUpload} onClear={onClear} />
      </View>
      <UploadFoot
        label={label}
        value={value}
        placeholder={placeholder}
        allowManualInput={allowManualInput}
        onChangeText={onChangeText}
        error={error || options.error}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  card: { minHeight: 52, paddingLeft: 14, paddingRight: 4 },
  grow: { flex: 1 },
});
