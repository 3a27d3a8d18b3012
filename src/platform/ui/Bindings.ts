import type { UIComponent } from './UIComponent';

/** A class that serves every occurrence of a package's component. */
export type ComponentClass = new () => UIComponent;

/** Which class serves which component; what is not found here is looked up in the common bindings. */
export class Bindings {
  private readonly classes = new Map<string, ComponentClass>();

  constructor(private readonly common: Bindings | null = null) {}

  bind(packageName: string, component: string, type: ComponentClass): void {
    this.classes.set(`${packageName}/${component}`, type);
  }

  find(packageName: string, component: string): ComponentClass | undefined {
    return this.classes.get(`${packageName}/${component}`) ?? this.common?.find(packageName, component);
  }
}

/** The bindings that hold everywhere. */
export const commonBindings = new Bindings();
