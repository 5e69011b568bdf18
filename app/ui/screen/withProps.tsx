import type { ComponentPropsWithRef, ComponentType } from 'react';

/** Creates a wrapper that passes the result of a hook to a component as props. It keeps the component's static properties. */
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
