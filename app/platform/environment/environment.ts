import { File, Paths } from 'expo-file-system';

const file = () => new File(Paths.document, 'environment.txt');

/** What a developer build was told about its server. It is read while the app loads, so it can't wait for storage. */
export const EnvConfig = {
  get endpoint(): string {
    return file().exists ? file().textSync() : '';
  },
  setEndpoint(name: string) {
    file().write(name);
  },
};
