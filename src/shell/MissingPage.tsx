/*
 * Tells the user that the page does not exist and offers a button to the home page.
 */
import { useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { Screen } from '@/kit/Screen';
import '@/texts/shell';

export function MissingPage() {
  const t = useT();
  const router = useRouter();
  // `replace` and not `push`, so that the unknown address leaves the history and "back" does not
  // return to it.
  return (
    <Screen contentStyle={{ flexGrow: 1, justifyContent: 'center' }}>
      <EmptyState
        icon="search"
        title={t('shell.noPage')}
        subtitle={t('shell.noPageHint')}
        action={<Button label={t('shell.toHome')} onPress={() => router.replace('/')} />}
      />
    </Screen>
  );
}
