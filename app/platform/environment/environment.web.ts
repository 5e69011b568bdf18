const KEY = 'quillmoor.endpoint';

export const EnvConfig = {
  get endpoint(): string {
    return localStorage.getItem(KEY) ?? '';
  },
  setEndpoint(name: string) {
    localStorage.setItem(KEY, name);
  },
};
