/*
 * Turns refused label requests into texts for the user and the reasons for invalid barcodes into
 * translation keys.
 */
import { refusalWords } from '@/core/api/refusalWords';
import { MAX_LABELS } from '@/lib/labels/records';
import '@/texts/catalogue/labels';

export const labelErrorMessage = refusalWords({
  forbidden: 'labels.error.forbidden',
  generic: 'labels.error.generic',
  codes: {
    LABEL_LIMIT_EXCEEDED: 'labels.error.limit',
    VARIANT_REQUIRED: 'labels.error.variantRequired',
    BARCODE_MISSING: 'labels.error.missing',
    BARCODE_INVALID: 'labels.error.invalid',
    NOTHING_TO_RENDER: 'labels.error.nothing',
    NOT_FOUND: 'labels.error.notFound',
  },
  // Without `max` in the response, the text names the local limit.
  values: ({ max, requested }) => ({ max: String(max ?? MAX_LABELS), requested: String(requested ?? '-') }),
});

/**
 * An absent or unlisted reason gives `labels.reason.MISSING`, so the key always has one of four
 * known endings.
 */
export const invalidReasonKey = (reason = ''): string =>
  `labels.reason.${['INVALID_CHECK_DIGIT', 'INVALID_CHARS', 'TOO_LONG'].includes(reason) ? reason : 'MISSING'}`;
