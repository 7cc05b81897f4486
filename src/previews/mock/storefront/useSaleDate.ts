import { useState } from 'react';
import { saleDate } from './words';

/** This month's sale. It stays as it is while the picture is in sight. */
export const useSaleDate = () => useState(() => saleDate(new Date().getMonth() + 1))[0];
