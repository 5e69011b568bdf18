declare module '@/common/navigation/types' {
  interface ScreenParams {
    AddClient: { profileDetail?: object };
    ContactList: { title: string };
  }
}
