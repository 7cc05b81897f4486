import * as react from 'react/jsx-dev-runtime';
import { inTillLanguage } from './current';

export const { Fragment } = react;

export const jsxDEV: typeof react.jsxDEV = (type, props, ...more) => react.jsxDEV(type, inTillLanguage(props), ...more);
