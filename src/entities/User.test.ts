import { describe, expect, it } from 'vitest'
import { User } from './User'

describe('a signed-in user', () => {
  it.each([
    [{ role: ['seller'] }, true],
    [{ role: ['customer'], dokan_enable_selling: 'yes' }, true],
    [{ role: ['seller'], dokan_enable_selling: 'no' }, false],
    [{ role: [], capabilities: { wcfm_vendor: true } }, true],
    [{ role: [], capabilities: [] }, false],
    [{}, false],
  ])('with %j is a vendor: %s', (account, isVender) => {
    expect(User.fromAuthUser({ id: 15, ...account }, 'cookie')).toMatchObject({ isVender, cookie: 'cookie' })
    expect(User.fromWooJson({ wp_user_id: 15, cookie: 'cookie', user: account })).toMatchObject({
      id: '15',
      email: '15',
      isVender,
      isSocial: true,
    })
  })

  it('stays signed in, and a vendor, when the profile changes', () => {
    const account = { id: 1, displayname: 'Ann', email: 'ann@shop.example', url: 'https://ann.example' }
    const billing = { phone: '555', address_1: '2 Oak Road', address_2: '', company: '' }
    const ann = User.fromAuthUser({ ...account, role: ['seller'], billing }, 'cookie')
    const changed = ann.withProfile({ id: 1, firstName: 'Ann', lastName: 'Lee', email: '' })
    expect(changed).toEqual(new User({ ...ann, firstName: 'Ann', lastName: 'Lee', name: 'Ann Lee' }))
    expect(ann.name).toBe('Ann')

    const restored = User.fromLocalJson(JSON.parse(JSON.stringify(changed.toJson())))
    expect(restored).toEqual(changed)
  })

  it('has the names that were typed, which WordPress keeps as HTML', () => {
    const [kept, typed] = ['Tom &amp; Ann', 'Tom & Ann']
    const billing = { first_name: kept, address_1: kept }
    const user = User.fromAuthUser({ displayname: kept, firstname: kept, billing }, 'cookie')
    expect(user).toMatchObject({
      name: typed,
      firstName: typed,
      billing: { firstName: typed, address1: typed },
    })
    expect(user.withProfile({ displayname: 'Ann &amp; Tom' }).name).toBe('Ann & Tom')
  })
})
