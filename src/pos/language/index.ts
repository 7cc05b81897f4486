import * as React from 'react';
import { isPosActive } from '@/pos/host/bridge';
import { currentLanguage } from './current';
import { patchCreateElement } from './patchCreateElement';

const factory = { createElement: React.createElement };
patchCreateElement(factory, currentLanguage, isPosActive);

/** Elements whose key stands behind spread props are made with this, all others in jsx-runtime.ts. */
export const { createElement } = factory;
