import { Button } from '@/kit/Button';
import { Field } from '@/kit/Input';
import { Segmented } from '@/kit/Segmented';
import { useGlobalStore } from '@/pos/data/stores';
import { isHosted, isOwnerMode } from '@/pos/host/bridge';
import { normalizeLanguage } from '@/pos/language/translate';
import { TabToCome } from '@/pos/PlaceToCome';
import { chooseTillLanguage } from '@/pos/root/tillLanguage';
import { endTillSession } from '@/pos/signin/endTillSession';

const LANGUAGES = [
  { key: 'id', label: 'Bahasa Indonesia' },
  { key: 'en', label: 'English' },
] as const;

/** What a till cannot do without until its settings are built: another language, and the way out. */
export function SettingTab() {
  const language = useGlobalStore(({ state }) => state.language);
  return (
    <TabToCome>
      {!isOwnerMode() && (
        <Field label="Language">
          <Segmented options={LANGUAGES} value={normalizeLanguage(language)} onChange={chooseTillLanguage} />
        </Field>
      )}
      {!isHosted() && <Button variant="surface" icon="log-out" label="Logout" onPress={endTillSession} />}
    </TabToCome>
  );
}
