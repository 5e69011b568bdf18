declare module '@/common/navigation/types' {
  interface ScreenParams {
    ResetPassword: { email?: string };
  }
}
