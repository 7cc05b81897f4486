import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/storefront/shopLinks';
import type { CustomLink } from './linksPage';

type Props = { value: CustomLink[]; onChange: (links: CustomLink[]) => void; error?: string | null };

export function CustomLinks({ value: links, onChange, error }: Props) {
  const t = useT();
  const { color } = useUi();
  const addLink = () => onChange([...links, { title: '', link: '' }]);
  const fieldProps = (index: number, name: keyof CustomLink) => ({
    value: links[index][name],
    onChangeText: (text: string) => onChange(links.map((link, i) => (i === index ? { ...link, [name]: text } : link))),
  });

  return (
    <CrudFormSection title={t('shopLinks.customLinks')}>
      <FieldError message={error} />
      {links.map((_, index) => (
        <View key={index} style={[styles.link, { borderColor: color.divider }]}>
          <CrudTextField
            {...fieldProps(index, 'title')}
            label={`Link ${index + 1} title`}
            placeholder={t('shopLinks.linkTitlePlaceholder')}
          />
          <CrudTextField
            {...fieldProps(index, 'link')}
            label={`Link ${index + 1} URL`}
            placeholder={t('shopLinks.linkUrlPlaceholder')}
            keyboardType="url"
            autoCapitalize="none"
            autoCorrect={false}
          />
          <Button
            size="sm"
            variant="danger"
            label={t('shopLinks.removeLink')}
            accessibilityLabel={`${t('shopLinks.removeLink')} ${index + 1}`}
            onPress={() => onChange(links.filter((_, i) => i !== index))}
            style={styles.button}
          />
        </View>
      ))}
      {/* The button is below the links, because a new link is added at the end and must be visible. */}
      <Button size="sm" variant="soft" icon="plus" label={t('shopLinks.addLink')} onPress={addLink} style={styles.button} />
    </CrudFormSection>
  );
}

const styles = StyleSheet.create({
  link: { gap: 12, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  button: { alignSelf: 'flex-start' },
});
