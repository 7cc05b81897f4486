import * as react from 'react/jsx-runtime';
import { inTillLanguage } from './current';

export const { Fragment } = react;

/** Makes all elements of the till (see babel.config.js): like React's own functions, but with translated texts. */
export const jsx: typeof react.jsx = (type, props, key) => react.jsx(type, inTillLanguage(props), key);
export const jsxs: typeof react.jsxs = (type, props, key) => react.jsxs(type, inTillLanguage(props), key);
