/*
 * Renders the form for the AI provider and the primary MCP server. The values live in `form`, and
 * confirming passes `write` to `form.save`, which sends the request, shows its result and then
 * empties the two secret fields. The parent supplies the model suggestions as finished text.
 */
import { useT } from '@/core/i18n/translate';
import { AI_PROVIDER_OPTIONS } from '@/core/shop/options';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import '@/texts/assistant/aiSettings';
import '@/texts/common';
import type { aiSettingsRecord } from './api';
import { DefaultedNumberField, VerbatimField } from './fields';
import { DEFAULT_TIMEOUT } from './settingsForm';
import type { ShowResult } from './useFeedback';

/**
 * `suggestions` may be empty; the help text below the model field then shows the translated word
 * for "none".
 */
type Props = { form: RecordForm<typeof aiSettingsRecord>; suggestions: string; showResult: ShowResult };

export function SettingsModal({ form, suggestions, showResult }: Props) {
  const t = useT();
  // The order matters. `showResult` throws again when the request fails, so the line after it runs
  // only after a successful save, and a failed save leaves the typed secrets in place for another
  // try.
  async function write() {
    await showResult(form.write(), 'aiSettings.saved', 'aiSettings.saveFailed');
    // An empty secret field keeps the stored secret. Without this reset, the typed key and token
    // would stay in the form values after the save.
    form.set({ api_key: '', primary_mcp_token: '' });
  }

  // Only the fields shown here can be edited. `auth_mode` is also part of the form values and is
  // sent along as it was loaded.
  return (
    <CrudModal
      {...form.modal}
      title={t('aiSettings.modalTitle')}
      description={t('aiSettings.modalDescription')}
      confirmLabel={t('aiSettings.saveSettings')}
      onConfirm={() => form.save({}, write)}
    >
      <SwitchRow
        {...form.toggle('ai_enabled')}
        title={t('aiSettings.aiEnabled')}
        hint="Toggle the AI assistant availability for this shop."
      />
      <SwitchRow
        {...form.toggle('use_default_config')}
        title={t('aiSettings.useDefaultConfig')}
        hint="Keep using the backend default provider setup."
      />
      <CrudSelectField {...form.pick('provider')} label="Provider" options={AI_PROVIDER_OPTIONS} />
      <VerbatimField
        {...form.text('model')}
        label="Model"
        placeholder="gpt-4.1-mini"
        helperText={t('aiSettings.modelSuggestions', { suggestions: suggestions || t('common.none') })}
      />
      <VerbatimField {...form.text('base_url')} label={t('aiSettings.baseUrl')} placeholder="https://api.example.com/v1" />
      <VerbatimField
        {...form.text('api_key')}
        label={t('aiSettings.apiKey')}
        helperText={t('aiSettings.apiKeyHelper')}
        placeholder="sk-…"
      />
      <VerbatimField {...form.text('primary_mcp_url')} label={t('aiSettings.primaryUrl')} placeholder="https://…" />
      <DefaultedNumberField
        {...form.pick('primary_mcp_timeout_ms')}
        label={t('aiSettings.primaryTimeout')}
        fallback={DEFAULT_TIMEOUT}
      />
      <VerbatimField
        {...form.text('primary_mcp_token')}
        label={t('aiSettings.primaryToken')}
        helperText={t('aiSettings.primaryTokenHelper')}
        placeholder="Token"
      />
      <SwitchRow
        {...form.toggle('primary_mcp_expose_to_ai')}
        title={t('aiSettings.exposePrimary')}
        hint="Control whether the primary MCP is exposed to AI features."
      />
    </CrudModal>
  );
}
