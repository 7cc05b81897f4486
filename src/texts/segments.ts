import { addTexts } from '@/lib/texts';

/** The rules by which a shop picks out customers: `rule` names a rule, `summary` reads it back with its value. */
addTexts({
  'segments.rule.pass_status': { id: 'Punya paket berstatus', en: 'Has a plan in status' },
  'segments.rule.pass_ends_in_days': { id: 'Paket berakhir dalam (hari)', en: 'Plan ends within (days)' },
  'segments.rule.pass_product_id': { id: 'Punya paket', en: 'Has plan' },
  'segments.rule.last_checkin_days_gt': { id: 'Tidak check-in lebih dari (hari)', en: 'No check-in for more than (days)' },
  'segments.rule.last_checkin_days_lt': { id: 'Check-in dalam (hari)', en: 'Checked in within (days)' },
  'segments.summary.pass_status': { id: 'Status paket: {{value}}', en: 'Plan status: {{value}}' },
  'segments.summary.pass_ends_in_days': {
    id: 'Paket berakhir dalam {{value}} hari',
    en: 'Plan ends within {{value}} days',
  },
  'segments.summary.pass_product_id': { id: 'Paket: {{value}}', en: 'Plan: {{value}}' },
  'segments.summary.last_checkin_days_gt': {
    id: 'Tidak check-in lebih dari {{value}} hari',
    en: 'No check-in for more than {{value}} days',
  },
  'segments.summary.last_checkin_days_lt': {
    id: 'Check-in dalam {{value}} hari terakhir',
    en: 'Checked in within {{value}} days',
  },
});
