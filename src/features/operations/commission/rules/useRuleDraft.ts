import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import '@/texts/operations/commission';
import type { CommissionRuleSet } from '../records';
import { type CommissionRuleDraft, draftBody, draftError, draftFrom } from './ruleDraft';

/** A rule set while it is edited and saved. `editor` is for its `RuleEditor`. */
export function useRuleDraft(rules: CommissionRuleSet | undefined) {
  const t = useT();
  const locale = useLocale();
  const { submit, reset, busy, error } = useCrudSubmit();
  const [draft, setDraft] = useState(() => draftFrom(rules));
  const [problem, setProblem] = useState<string | null>(null);

  function onChange(changed: CommissionRuleDraft) {
    setDraft(changed);
    setProblem(null);
    reset();
  }

  /** Answers whether it went well. */
  async function save(write: (body: CommissionRuleSet) => Promise<unknown>): Promise<boolean> {
    const found = draftError(draft, locale);
    setProblem(found);
    return !found && submit(() => write(draftBody(draft)), { successMessage: t('commission.saved') });
  }

  return { editor: { draft, onChange }, save, busy, error: problem ?? error };
}
