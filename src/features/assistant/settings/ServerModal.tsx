/*
 * Renders the form for an external MCP server, both for adding one and for editing one. The `form`
 * object owns the values and the open state, and each field binds to it by its key in the record,
 * so this component keeps no state of its own. Confirming calls `form.save`, which is given
 * `write`; `write` starts the request and passes its promise to `showResult` for the feedback
 * text. Texts that differ between adding and editing depend on `form.isNew`.
 */
import { useT } from '@/core/i18n/translate';
import { AI_ACCESS_MODE_OPTIONS, AI_AUTH_TYPE_OPTIONS } from '@/core/shop/options';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { ListTextField } from '@/ui/fields/ListTextField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import '@/texts/assistant/aiSettings';
import type { serverRecord } from './api';
import { DefaultedNumberField, VERBATIM, VerbatimField } from './fields';
import { DEFAULT_PRIORITY, patternsIn } from './serverForm';
import { DEFAULT_TIMEOUT } from './settingsForm';
import type { ShowResult } from './useFeedback';

/**
 * The field keys must match those of `buildServerForm`, because the form values are built there.
 * `custom_headers` is part of these values but has no field here, so it is sent back as it was
 * loaded.
 */
export function ServerModal({ form, showResult }: { form: RecordForm<typeof serverRecord>; showResult: ShowResult }) {
  const t = useT();
  const { isNew } = form;
  // `showResult` throws the error of a failed request again. Return its promise, because otherwise
  // a failure would not reach `form.save`.
  const write = () => showResult(form.write(), 'aiSettings.externalSaved', 'aiSettings.externalSaveFailed');

  // `form.modal` is spread first, so the props written after it win. The number fields use the
  // same fallbacks as `buildServerForm`: a cleared timeout becomes 15000 and a cleared priority
  // becomes 100. The pattern fields turn their text into a list with `patternsIn`, so "a, ,b"
  // gives two patterns, "a" and "b".
  return (
    <CrudModal
      {...form.modal}
      title={t(isNew ? 'aiSettings.addExternal' : 'aiSettings.editExternal')}
      description={t('aiSettings.externalModalDescription')}
      confirmLabel={t(isNew ? 'aiSettings.saveExternal' : 'aiSettings.updateExternal')}
      onConfirm={() => form.save({}, write)}
    >
      <CrudTextField {...form.text('name')} label="Name" placeholder={t('aiSettings.catalogPlaceholder')} />
      <VerbatimField {...form.text('slug')} label="Slug" placeholder="catalog-mcp" />
      <VerbatimField {...form.text('url')} label="URL" placeholder="https://mcp.example.com" />
      <CrudSelectField {...form.pick('auth_type')} label={t('aiSettings.authType')} options={AI_AUTH_TYPE_OPTIONS} />
      <VerbatimField {...form.text('auth_key')} label={t('aiSettings.authKey')} placeholder="Authorization" />
      <VerbatimField
        {...form.text('token')}
        label={t('aiSettings.secretToken')}
        helperText={t('aiSettings.secretTokenHelper')}
        placeholder="Token"
      />
      <VerbatimField {...form.text('mcp_path')} label={t('aiSettings.mcpPath')} placeholder="/mcp" />
      <VerbatimField
        {...form.text('health_url')}
        label={t('aiSettings.healthUrl')}
        placeholder="https://mcp.example.com/health"
      />
      <VerbatimField {...form.text('protocol_version')} label={t('aiSettings.protocolVersion')} placeholder="2025-03-26" />
      <VerbatimField {...form.text('namespace_alias')} label={t('aiSettings.namespaceAlias')} placeholder="catalog" />
      <CrudSelectField {...form.pick('access_mode')} label={t('aiSettings.accessMode')} options={AI_ACCESS_MODE_OPTIONS} />
      <DefaultedNumberField {...form.pick('timeout_ms')} label={t('aiSettings.timeoutMs')} fallback={DEFAULT_TIMEOUT} />
      <DefaultedNumberField {...form.pick('priority')} label="Priority" fallback={DEFAULT_PRIORITY} />
      <ListTextField
        {...VERBATIM}
        {...form.pick('allowed_tool_patterns')}
        read={patternsIn}
        helperText={t('aiSettings.patternsHelper')}
        label={t('aiSettings.allowedPatterns')}
        placeholder={t('aiSettings.allowedPatternsPlaceholder')}
      />
      <ListTextField
        {...VERBATIM}
        {...form.pick('blocked_tool_patterns')}
        read={patternsIn}
        helperText={t('aiSettings.patternsHelper')}
        label={t('aiSettings.blockedPatterns')}
        placeholder={t('aiSettings.blockedPatternsPlaceholder')}
      />
      <SwitchRow {...form.toggle('enabled')} title="Enabled" hint="Keep this MCP available for use." />
      <SwitchRow
        {...form.toggle('expose_to_ai')}
        title={t('aiSettings.exposeToAi')}
        hint="Control whether this external MCP is exposed to AI features."
      />
    </CrudModal>
  );
}
