<?php
/**
 * Plugin Name: Key for the storefront app
 * Description: Adds the user "Storefront app", who may see what is for sale and nothing else. Make the app's REST API key for this user, and leave the plugin on.
 */
register_activation_hook( __FILE__, function () {
	// To let the app list the shop's coupons, add 'read_private_shop_coupons' => true, and activate the plugin again. Anybody can read their codes then.
	remove_role( 'storefront' );
	add_role( 'storefront', 'Storefront app', array( 'read_private_products' => true, 'manage_product_terms' => true ) );
	if ( ! username_exists( 'storefront' ) ) {
		wp_insert_user( array( 'user_login' => 'storefront', 'first_name' => 'Storefront', 'last_name' => 'app', 'user_pass' => wp_generate_password( 40 ), 'role' => 'storefront' ) );
	}
} );

// WooCommerce would also show what isn't for sale yet.
add_filter( 'rest_request_before_callbacks', function ( $answer, $handler, $request ) {
	if ( current_user_can( 'storefront' ) && str_contains( $request->get_route(), '/products' ) ) {
		$request->set_param( 'status', 'publish' );
	}
	return $answer;
}, 10, 3 );
foreach ( array( 'product', 'product_variation' ) as $kind ) {
	add_filter( "woocommerce_rest_prepare_{$kind}_object", function ( $answer, $product ) {
		$status = get_post_status( $product->get_parent_id() ?: $product->get_id() );
		if ( current_user_can( 'storefront' ) && 'publish' !== $status ) {
			$answer->set_data( array( 'id' => $product->get_id(), 'status' => $status ) );
		} elseif ( ! current_user_can( 'edit_products' ) ) {
			// Where a file lies is for its buyers, and not every web server locks that folder.
			$answer->data['downloads'] = array();
		}
		return $answer;
	}, 10, 2 );
}

// Whom a coupon is for, and who has used it, is for themselves to see.
add_filter( 'woocommerce_rest_prepare_shop_coupon_object', function ( $answer, $coupon, $request ) {
	if ( current_user_can( 'manage_woocommerce' ) ) {
		return $answer;
	}
	$login   = $request->get_header( 'User-Cookie' );
	$shopper = $login ? get_userdata( wp_validate_auth_cookie( $login, 'logged_in' ) ) : false;
	$names   = $shopper ? array( (string) $shopper->ID, $shopper->user_email ) : array();
	$own     = fn( $list ) => array_values( array_intersect( $list, $names ) );
	$only    = $coupon->get_email_restrictions();
	if ( current_user_can( 'storefront' ) && $only && ! $own( $only ) ) {
		$answer->set_data( array( 'id' => $coupon->get_id() ) );
	} else {
		$answer->data['email_restrictions'] = $own( $only );
		$answer->data['used_by']            = $own( $coupon->get_used_by() );
	}
	return $answer;
}, 10, 3 );
