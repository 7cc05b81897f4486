import { readdirSync, readFileSync } from 'node:fs';
import type { PrinterModule } from '@/platform/printing/printerModule';
import type { Device } from './device';

type Call = (...args: never[]) => unknown;

/** The JavaScript types of simple Kotlin types. Arguments of other Kotlin types are not checked. */
const TYPES: Record<string, string> = { String: 'string', Int: 'number', Double: 'number', Boolean: 'boolean' };

/** Reads the functions that a module defines in Kotlin, with the types of their parameters. */
const functionsOf = (kotlin: string) =>
  [...kotlin.matchAll(/Function(?:<.+>)?\("(\w+)"\)[\w\s]*\{(?: ([^{}\n]+) ->)?/g)].map(([, name, taken = '']) => ({
    name,
    types: [...taken.matchAll(/: (\w+)/g)].map(([, type]) => type).filter((type) => type !== 'Promise'),
  }));

const standIns = (device: Device): Record<string, Record<string, Call>> => ({
  KorvantaPrinter: {
    isEnabled: async () => true,
    requestEnable: async () => {},
    getBondedDevices: async () => [{ name: 'RPP02N', address: '00:11:22:33:44:55' }],
    connect: async () => {},
    disconnect: async () => {},
    async write(bytes) {
      device.paper += atob(bytes);
    },
    async printImage(_file, width, height) {
      device.paper += `<picture ${width}x${height}>`;
    },
  } satisfies PrinterModule,
});

/** Returns stand-ins for our own native modules. The stand-ins check their arguments against the Kotlin code. */
export function ownModules(device: Device) {
  const modules: Record<string, Record<string, Call>> = {};
  for (const file of readdirSync('modules', { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('Module.kt'))) {
    const kotlin = readFileSync(`modules/${file}`, 'utf8');
    const [, module] = /\bName\("(\w+)"\)/.exec(kotlin) ?? [];
    if (!module) continue;
    const standIn = standIns(device)[module];
    modules[module] = Object.fromEntries(
      functionsOf(kotlin).map(({ name, types }) => [
        name,
        (...args: unknown[]) => {
          if (args.length !== types.length || types.some((type, i) => TYPES[type] && TYPES[type] !== typeof args[i]))
            device.fault(`${module}.${name} takes (${types.join(', ')}), and got ${JSON.stringify(args)}`);
          return standIn[name](...(args as never[]));
        },
      ]),
    );
  }
  return modules;
}
