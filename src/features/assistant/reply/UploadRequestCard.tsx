import { useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { IconWell } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { OnSurfaceContext } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import '@/texts/assistant/assistant';

export type ImageActions = {
  disabled: boolean;
  onPickImage: () => void;
  onUseImageUrl: (url: string) => void;
  onAskAiFindImage: (preference: string) => void;
};

/** Three ways to give the assistant a picture of a product. */
export function UploadRequestCard({
  disabled,
  onPickImage,
  onUseImageUrl,
  onAskAiFindImage,
  locale,
}: ImageActions & { locale: AppLocale }) {
  return (
    <OnSurfaceContext value>
      <View style={styles.card}>
        <View style={styles.row}>
          <IconWell icon="image" tone="primary" size={36} />
          <View style={styles.texts}>
            <Txt v="bodyBold">{t(locale, 'ai.uploadImage')}</Txt>
            <Txt v="small">{t(locale, 'ai.uploadHint')}</Txt>
          </View>
        </View>
        <Button block icon="search" label={t(locale, 'ai.chooseImage')} disabled={disabled} onPress={onPickImage} />
        <FieldWithButton
          placeholder="Paste public image URL"
          autoCapitalize="none"
          label="Use"
          disabled={disabled}
          onUse={onUseImageUrl}
        />
        <FieldWithButton placeholder="Describe image style" label="Ask AI" disabled={disabled} onUse={onAskAiFindImage} />
      </View>
    </OnSurfaceContext>
  );
}

type FieldProps = TextInputProps & { label: string; disabled: boolean; onUse: (text: string) => void };

function FieldWithButton({ label, disabled, onUse, ...input }: FieldProps) {
  const theme = useTheme();
  const [text, setText] = useState('');
  const isBlank = !text.trim();
  return (
    <View style={styles.row}>
      <Input
        {...input}
        accessibilityLabel={input.placeholder}
        value={text}
        onChangeText={setText}
        editable={!disabled}
        boxStyle={styles.field}
      />
      <Tap
        disabled={disabled || isBlank}
        onPress={() => onUse(text.trim())}
        style={[styles.button, { backgroundColor: theme.accentMuted }, isBlank && styles.blank]}
      >
        <Txt v="smallBold" color={theme.accent}>
          {label}
        </Txt>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flexShrink: 1 },
  field: { flex: 1, minWidth: 0 },
  button: {
    minWidth: 64,
    minHeight: 44,
    borderRadius: 14,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  blank: { opacity: 0.42 },
});
