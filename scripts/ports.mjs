/** All ports follow PORT, so that several people can run the app on one machine: each takes ten. */
export const shopPort = Number(process.env.PORT) || 4100;

/** Where `npm run dev` runs its bundler: one for the app, one for the till alone. */
export const bundlerPort = (entry = 'app') => shopPort + (entry === 'till' ? 2 : 1);
export const bundlerAddress = (entry) => `http://localhost:${bundlerPort(entry)}`;
