import { useState } from 'react';
import { saleDate } from './sampleTexts';

/** Returns the date of this month's sale. It does not change while the preview is visible. */
export const useSaleDate = () => useState(() => saleDate(new Date().getMonth() + 1))[0];
