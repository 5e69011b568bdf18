import { spawnSync } from 'node:child_process';

/** Leaves out the settings for other builds that are set in the current shell. */
const env = Object.fromEntries(
  Object.entries(process.env).filter(([name]) => !/^(EXPO_PUBLIC|APP|CAST)_/.test(name)),
) as NodeJS.ProcessEnv;

/** Runs a package's command in a folder with the settings of a build. Returns its output. */
export const runIn = (folder: string, command: string[], settings: Record<string, string>) => {
  const { status, stdout, stderr } = spawnSync('npx', ['--no-install', ...command], {
    cwd: folder,
    env: { ...env, CI: '1', ...settings },
    encoding: 'utf8',
    maxBuffer: Number.POSITIVE_INFINITY,
  });
  if (status !== 0) throw new Error(`${command.join(' ')} failed:\n${stdout}${stderr}`);
  return stdout;
};
