import * as React from 'react';
import { isPosActive } from '@/pos/host/bridge';
import { currentLanguage } from './current';
import { patchCreateElement } from './patchCreateElement';

const factory = { createElement: React.createElement };
patchCreateElement(factory, currentLanguage, isPosActive);

/** Compiled JSX calls this for an element with a `key` after spread props, and jsx-runtime.ts for all other elements. */
export const { createElement } = factory;
