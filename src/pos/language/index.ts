import * as React from 'react';
import { isPosActive } from '@/pos/host/bridge';
import { currentLanguage } from './current';
import { patchCreateElement } from './patchCreateElement';

const factory = { createElement: React.createElement };
patchCreateElement(factory, currentLanguage, isPosActive);

/** Compiled JSX calls this function only for elements with a `key` after spread props. All others use jsx-runtime.ts. */
export const { createElement } = factory;
