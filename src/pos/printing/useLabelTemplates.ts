import { useEffect, useState } from 'react';
import { DEFAULT_TEMPLATE, type LabelTemplate } from '@/lib/labels/records';
import { rowsOf } from '@/lib/net/responseBody';
import { readValue, writeValue } from '@/platform/storage/keyValue';
import { labelTemplates } from './labelApi';

export const TEMPLATE_STORAGE_KEY = 'pos_label_template';

/** The templates to offer until the back end has returned its list. */
const BUILT_IN_TEMPLATES: LabelTemplate[] = [
  { id: 'roll_2x1in', name: 'Roll 2 x 1 in' },
  { id: 'roll_40x30mm', name: 'Roll 40 x 30 mm' },
  { id: 'thermal_58mm', name: 'Thermal 58 mm' },
  { id: 'a4_3x8', name: 'A4 3 x 8' },
  { id: 'a4_3x11', name: 'A4 3 x 11' },
];

const ignore = () => {};

export function useLabelTemplates(isOpen: boolean, token?: string) {
  const [templates, setTemplates] = useState(BUILT_IN_TEMPLATES);
  const [templateId, setTemplateId] = useState(DEFAULT_TEMPLATE);

  useEffect(() => {
    if (!isOpen) return;
    readValue(TEMPLATE_STORAGE_KEY).then((stored) => stored && setTemplateId(stored), ignore);
    if (token) labelTemplates((list) => rowsOf(list).length > 0 && setTemplates(rowsOf(list)), { token });
  }, [isOpen, token]);

  function choose(id: string) {
    setTemplateId(id);
    writeValue(TEMPLATE_STORAGE_KEY, id).catch(ignore);
  }

  return { templates, templateId, choose };
}
