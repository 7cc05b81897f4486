import { useState } from 'react';
import { classifyApiError } from '@/core/api/codedError';
import { useT } from '@/core/i18n/translate';
import { useSecurityQuery } from '@/features/settings/security/api';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/settings/accessTokens';
import { useCreatePersonalAccessTokenMutation } from './api';
import { isExpiryDay, utcDayIn } from './tokenRules';

export const newTokenValues = () => ({ name: '', day: utcDayIn(90), code: '' });

type Props = { form: CrudForm<ReturnType<typeof newTokenValues>>; onCreated: (token: string | undefined) => void };

export function CreateTokenSheet({ form, onCreated }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreatePersonalAccessTokenMutation();
  const hasSecondFactor = useSecurityQuery().data?.two_factor?.enabled;
  const [codeDemanded, setCodeDemanded] = useState(false);
  const needsCode = codeDemanded || !!hasSecondFactor;
  const today = utcDayIn(0);
  const [name, day, code] = [form.values.name, form.values.day, form.values.code].map((text) => text.trim());

  async function createToken() {
    try {
      onCreated(await create({ name, expires_at: day, two_factor_code: code || undefined }));
      form.set({ code: '' });
    } catch (error) {
      if (classifyApiError(error).code === 'TWO_FACTOR_CODE_REQUIRED') setCodeDemanded(true);
      throw error instanceof Error ? error : new Error(t('personalAccessTokens.createFailed'));
    }
  }

  const validate = () => ({
    day: isExpiryDay(day, today) ? null : t('personalAccessTokens.dateInvalid'),
    ...requireFields({ name, day, ...(needsCode && { code }) }, copy('required')),
  });

  return (
    <CrudModal
      {...form.modal}
      title={t('personalAccessTokens.modalTitle')}
      description={t('personalAccessTokens.modalDescription')}
      confirmLabel={copy('create')}
      onClose={() => {
        form.set({ code: '' });
        form.close();
      }}
      onConfirm={() => form.save(createToken, { validate, successMessage: t('personalAccessTokens.created') })}
    >
      <FormCanvas>
        <FormTile title="Token">
          <CrudTextField
            {...form.text('name')}
            label={t('personalAccessTokens.tokenName')}
            placeholder={t('personalAccessTokens.tokenNamePh')}
            maxLength={80}
            required
          />
        </FormTile>
        <FormTile title={t('personalAccessTokens.expiry')}>
          <ChipTabs
            value={form.values.day}
            options={[30, 90, 365].map((days) => ({ key: utcDayIn(days), label: t(`personalAccessTokens.days${days}`) }))}
            onChange={(chosen) => form.set({ day: chosen })}
          />
          <CrudTextField
            {...form.text('day')}
            label={t('personalAccessTokens.expiresAt')}
            helperText={t('personalAccessTokens.dateHint', { min: today })}
            placeholder="YYYY-MM-DD"
            autoCapitalize="none"
            maxLength={10}
            required
          />
        </FormTile>
        {needsCode && (
          <FormTile title={t('personalAccessTokens.security')}>
            <CrudTextField
              {...form.text('code')}
              label={t('twoFactor.pat.label')}
              helperText={t('twoFactor.pat.help')}
              placeholder="123456"
              keyboardType="number-pad"
              autoComplete="one-time-code"
              maxLength={20}
              required
            />
          </FormTile>
        )}
      </FormCanvas>
    </CrudModal>
  );
}
