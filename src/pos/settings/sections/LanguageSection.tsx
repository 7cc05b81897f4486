import { Segmented } from '@/kit/Segmented';
import { useGlobalStore } from '@/pos/data/globalState';
import { applyLanguage } from '@/pos/data/tillLanguage';
import { normalizeLanguage, SUPPORTED_LANGUAGES } from '@/pos/phrases/translate';
import { Block, languageName } from '../blocks';

const LANGUAGES = SUPPORTED_LANGUAGES.map((key) => ({ key, label: languageName(key) }));

export function LanguageSection() {
  const language = useGlobalStore(({ state }) => normalizeLanguage(state.language));
  return (
    <Block title="Language" subtitle="Choose your preferred app language.">
      <Segmented options={LANGUAGES} value={language} onChange={applyLanguage} />
    </Block>
  );
}
