/** All ports depend on PORT, so that several people can run the app on one machine. */
export const shopPort = Number(process.env.PORT) || 4100;

/** The port of the bundler that `npm run dev` starts. The app and the till have different ports. */
export const bundlerPort = (entry = 'app') => shopPort + (entry === 'till' ? 2 : 1);
export const bundlerAddress = (entry) => `http://localhost:${bundlerPort(entry)}`;
