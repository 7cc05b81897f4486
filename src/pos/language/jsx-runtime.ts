import * as react from 'react/jsx-runtime';
import { inTillLanguage } from './current';

export const { Fragment } = react;

/** Compiled JSX of the till calls these functions instead of React's (see babel.config.js). They also translate the texts. */
export const jsx: typeof react.jsx = (type, props, key) => react.jsx(type, inTillLanguage(props), key);
export const jsxs: typeof react.jsxs = (type, props, key) => react.jsxs(type, inTillLanguage(props), key);
