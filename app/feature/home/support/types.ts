declare module '@/common/navigation/types' {
  interface ScreenParams {
    EmailAppSupport: { subject?: string };
  }
}

export {};
