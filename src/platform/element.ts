/** An element of the browser's page with its fields and children; empty children are left out. */
export function element<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  fields: Partial<HTMLElementTagNameMap[Name]> = {},
  children: (Node | string | null | undefined | false)[] = [],
): HTMLElementTagNameMap[Name] {
  const made = Object.assign(document.createElement(name), fields);
  made.append(...children.filter((child): child is Node | string => Boolean(child)));
  return made;
}
