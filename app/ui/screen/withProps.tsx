import type { ComponentPropsWithRef, ComponentType } from 'react';

/** Makes a wrapper that gives a component what a hook returns, and keeps what hangs on the component. */
export const withProps =
  <Given extends object>(name: string, useGiven: () => Given) =>
  <Wrapped extends ComponentType<any>>(Component: Wrapped) => {
    const Plain: ComponentType<any> = Component;
    const Connected = (props: Omit<ComponentPropsWithRef<Wrapped>, keyof Given>) => (
      <Plain {...props} {...useGiven()} />
    );
    return Object.assign(Connected, Component as Pick<Wrapped, keyof Wrapped>, {
      displayName: `${name}(${Plain.displayName ?? Plain.name})`,
    });
  };
