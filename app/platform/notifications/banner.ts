const SHOWN_FOR = 8000;

const style = `
  .notification { position: fixed; z-index: 2147483647; top: 12px; left: 50%; box-sizing: border-box; width: min(420px, 100vw - 24px); transform: translateX(-50%); padding: 14px 18px; border: 0; border-radius: 20px; background: #fbfbfbf2; box-shadow: 0 6px 24px #0003; color: #1c1b1f; font: 15px/20px -apple-system, Roboto, 'Helvetica Neue', Arial, sans-serif; text-align: start; white-space: pre-wrap; overflow-wrap: anywhere; cursor: pointer; animation: notification .3s ease-out }
  .notification b { display: block; font-weight: 600 }
  @keyframes notification { from { transform: translate(-50%, -120%) } }
`;

/** Looks like a phone's notification, for pages that may not show the browser's own. A press puts it away. */
export const showBanner = (title: string, body: string) => {
  const banner = document.createElement('button');
  const sheet = document.createElement('style');
  const heading = document.createElement('b');
  banner.className = 'notification';
  banner.role = 'alert';
  sheet.textContent = style;
  heading.textContent = title;
  banner.append(sheet, heading, body);
  banner.onclick = () => banner.remove();
  document.body.append(banner);
  setTimeout(() => banner.remove(), SHOWN_FOR);
};
