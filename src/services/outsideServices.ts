import { afterShipSettings, chatPushFunctionUrl, googleApiKeys, googleMapsUrl } from '@/common/config'
import { joinAddress, type Query, withQuery } from '@/common/http/address'
import { requestJson } from '@/common/http/requestJson'
import { send } from '@/common/http/send'
import { ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { list, record, text } from '@/common/tools/read'
import { loginHeader } from '@/services/woocommerce/loginHeader'
import { AfterShip } from '@/entities/AfterShip'
import { Prediction } from '@/entities/Prediction'
import type { BaseServices } from './BaseServices'

/** What other servers than the shop answer: places on the map, shipments, notices of chat messages. */
export const outsideServices = {
  async getAutoCompletePlaces(term, sessionToken) {
    try {
      const reply = await askMaps('autocomplete', { input: term, sessiontoken: sessionToken })
      return list(reply.predictions).map(Prediction.fromJson)
    } catch (error) {
      printLog(`getAutoCompletePlaces: ${String(error)}`)
      return []
    }
  },

  async getPlaceDetail(place, sessionToken) {
    try {
      const query = { place_id: place.placeId, fields: 'geometry', sessiontoken: sessionToken }
      const { result } = await askMaps('details', query)
      const location = record(record(record(result).geometry).location)
      const [lat, lng] = [text(location.lat), text(location.lng)]
      return lat && lng ? new Prediction({ ...place, lat, lng }) : place
    } catch (error) {
      printLog(`getPlaceDetail: ${String(error)}`)
      return place
    }
  },

  async getAllTracking({ userModel, orderNumber }) {
    const { serverEndpoint } = afterShipSettings
    if (!serverEndpoint) return new AfterShip()
    const headers = loginHeader(userModel.user?.cookie)
    return AfterShip.fromJson(
      await requestJson(serverEndpoint, { query: { order_id: orderNumber }, headers }),
    )
  },

  async pushNotification({ receiverEmail: email, senderName, message }) {
    if (!chatPushFunctionUrl) return
    const address = joinAddress(chatPushFunctionUrl, 'pushNotification')
    const { status } = await send(withQuery(address, { email, senderName, message }))
    if (status !== 200) throw new ShopError('broken')
  },
} satisfies Partial<BaseServices>

async function askMaps(operation: string, query: Query) {
  const key = googleApiKeys[platform.kind === 'ios' ? 'ios' : 'android']
  return record(
    await requestJson(joinAddress(googleMapsUrl, `maps/api/place/${operation}/json`), {
      query: { ...query, key },
    }),
  )
}
